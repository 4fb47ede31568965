import { reaction } from 'mobx'
import {
  createContext,
  useContext,
  useDeferredValue,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  type ReactNode,
  type RefObject,
} from 'react'
import { record, text } from '@/common/tools/read'
import { WayBack } from '@/kit/page/WayBack'
import { bringIn, type Move } from './bringIn'
import { focusPage, keepFocus } from './focusPage'
import { Layer } from './Layer'
import type { Navigator, Page } from './Navigator'
import { landIn, takeOff } from './pictureFlight'
import { NearestNavigator, NearestPage } from './useNavigator'

type BuildPage = (page: Page) => ReactNode

interface Props {
  navigator: Navigator
  /** Makes the view of a page. A stack inside another one does as that does. */
  build?: BuildPage
}

const Build = createContext<BuildPage>(() => null)

/** Shows the last page of a stack. The covered ones keep all they had. */
export function NavigatorView({ navigator, build: ownBuild }: Props) {
  const outerBuild = useContext(Build)
  const build = ownBuild ?? outerBuild
  const top = useRef<HTMLElement>(null)
  const pages = usePages(navigator, top)
  // Deferred: the page below shows first, then React unmounts the closed one.
  const closed = useDeferredValue(pages).filter((page) => !pages.includes(page))
  useEffect(() => void focusPage(pages.at(-1), top.current), [pages])
  const views = (
    <NearestNavigator value={navigator}>
      <WayBack value={navigator}>
        {[...pages, ...closed].map((page) => (
          <Layer
            key={page.key}
            ref={page === pages.at(-1) ? top : undefined}
            isShown={page === pages.at(-1)}
            // The main screen has one inside, above its tabs.
            isMain={ownBuild !== undefined && page.name !== '/dashboard'}
            onFocus={({ target }) => keepFocus(page, target)}
          >
            <NearestPage value={page}>{build(page)}</NearestPage>
          </Layer>
        ))}
      </WayBack>
    </NearestNavigator>
  )
  return ownBuild ? <Build value={ownBuild}>{views}</Build> : views
}

/**
 * The pages of a stack. A new page shows at once and is animated over the last part of its way only: waiting until
 * it could be animated from the start would answer the tap later.
 */
function usePages(navigator: Navigator, top: RefObject<HTMLElement | null>) {
  const [pages, setPages] = useState(navigator.pages)
  const move = useRef<Move>(undefined)
  useLayoutEffect(
    () =>
      reaction(
        () => navigator.pages,
        (next, before = next) => {
          const { page, isBack } = mover(before, next)
          const flies = takeOff(top.current, text(record(page?.args).picture))
          move.current = flies ? undefined : { style: page?.style ?? 'page', from: page?.from, isBack }
          setPages(next)
        },
        // The stack may have changed before this view was mounted.
        { fireImmediately: true },
      ),
    [navigator, top],
  )
  useLayoutEffect(() => {
    landIn(top.current)
    if (move.current) bringIn(top.current?.firstElementChild, move.current)
    move.current = undefined
  }, [pages, top])
  return pages
}

/** The page that comes, or the one that goes. */
function mover(before: readonly Page[], next: readonly Page[]) {
  const top = next.at(-1)
  const isBack = top !== undefined && before.includes(top)
  return { page: isBack ? before.at(-1) : top, isBack }
}
