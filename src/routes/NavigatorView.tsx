import { reaction } from 'mobx'
import {
  Activity,
  addTransitionType,
  createContext,
  startTransition,
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  ViewTransition,
  type ReactNode,
  type RefObject,
} from 'react'
import { record, text } from '@/common/tools/read'
import { prefersStillness } from '@/common/tools/screen'
import { WayBack } from '@/widgets/common/WayBack'
import { focusPage, keepFocus } from './focusPage'
import type { Navigator, Page, PageStyle } from './Navigator'
import styles from './NavigatorView.module.css'
import { pageCurve, takeOff } from './pictureFlight'
import { NearestNavigator, NearestPage } from './useNavigator'
import './transitions.css'

type BuildPage = (page: Page) => ReactNode

interface Props {
  navigator: Navigator
  /** Makes the view of a page. A stack inside another one does as that does. */
  build?: BuildPage
}

const Build = createContext<BuildPage>(() => null)

const pageStyles: PageStyle[] = ['slide', 'fade', 'dialog']
const moves = pageStyles.flatMap((style) => [`push-${style}`, `pop-${style}`])
const classes = (side: 'in' | 'out') => ({
  ...Object.fromEntries(moves.map((move) => [move, `${move} ${side}`])),
  default: 'none',
})
const comes = classes('in')
const goes = classes('out')

/** Shows the last page of a stack. The covered ones are hidden and keep all they had. */
export function NavigatorView({ navigator, build: ownBuild }: Props) {
  const outerBuild = useContext(Build)
  const build = ownBuild ?? outerBuild
  const top = useRef<HTMLElement>(null)
  const pages = usePages(navigator, top)
  useEffect(() => void focusPage(pages.at(-1), top.current), [pages])
  const views = (
    <NearestNavigator value={navigator}>
      <WayBack value={navigator}>
        {pages.map((page, i) => (
          <Activity key={page.key} mode={i === pages.length - 1 ? 'visible' : 'hidden'}>
            <ViewTransition enter={comes} exit={goes} default="none">
              <section
                ref={i === pages.length - 1 ? top : undefined}
                className={styles.page}
                onFocus={({ target }) => keepFocus(page, target)}
              >
                <NearestPage value={page}>{build(page)}</NearestPage>
              </section>
            </ViewTransition>
          </Activity>
        ))}
      </WayBack>
    </NearestNavigator>
  )
  return ownBuild ? <Build value={ownBuild}>{views}</Build> : views
}

/**
 * A page that rises softly is there at once, and so is the one that it uncovers. The other styles move two pages, for
 * which the browser has to draw both first: only changes inside a React transition are animated like that.
 */
function usePages(navigator: Navigator, top: RefObject<HTMLElement | null>) {
  const [pages, setPages] = useState(navigator.pages)
  const rises = useRef(false)
  useLayoutEffect(
    () =>
      reaction(
        () => navigator.pages,
        (next, before) => {
          // The first call catches up with what changed while the stack was hidden.
          if (!before) return setPages(next)
          const { page, isBack } = mover(before, next)
          const style = page?.style ?? 'page'
          if (style === 'still') return setPages(next)
          if (style === 'page') {
            const flies = takeOff(text(record(page?.args).picture))
            rises.current = !flies && !isBack && !prefersStillness()
            setPages(next)
          } else
            startTransition(() => {
              addTransitionType(`${isBack ? 'pop' : 'push'}-${style}`)
              setPages(next)
            })
        },
        { fireImmediately: true },
      ),
    [navigator],
  )
  useLayoutEffect(() => {
    if (rises.current) top.current?.firstElementChild?.animate(rise, { duration: 250, easing: pageCurve })
    rises.current = false
  }, [pages, top])
  return pages
}

const rise = { translate: ['0 24px', 'none'], opacity: [0, 1] }

/** The page that comes, or the one that goes. */
function mover(before: readonly Page[], next: readonly Page[]) {
  const top = next.at(-1)
  const isBack = top !== undefined && before.includes(top)
  return { page: isBack ? before.at(-1) : top, isBack }
}
