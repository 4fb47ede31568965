import { reaction } from 'mobx'
import {
  Activity,
  addTransitionType,
  createContext,
  startTransition,
  useContext,
  useLayoutEffect,
  useState,
  ViewTransition,
  type ReactNode,
} from 'react'
import type { Navigator, Page, PageStyle } from './Navigator'
import styles from './NavigatorView.module.css'
import { NearestNavigator, NearestPage } from './useNavigator'
import './transitions.css'

type BuildPage = (page: Page) => ReactNode

interface Props {
  navigator: Navigator
  /** Makes the view of a page. A stack inside another one does as that does. */
  build?: BuildPage
}

const Build = createContext<BuildPage>(() => null)

const pageStyles: PageStyle[] = ['page', 'slide', 'fade', 'dialog']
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
  const pages = usePages(navigator)
  const views = (
    <NearestNavigator value={navigator}>
      {pages.map((page, i) => (
        <Activity key={page.key} mode={i === pages.length - 1 ? 'visible' : 'hidden'}>
          <ViewTransition enter={comes} exit={goes} default="none">
            <section className={styles.page}>
              <NearestPage value={page}>{build(page)}</NearestPage>
            </section>
          </ViewTransition>
        </Activity>
      ))}
    </NearestNavigator>
  )
  return ownBuild ? <Build value={ownBuild}>{views}</Build> : views
}

/** Only changes inside a React transition are animated, so the store's change is carried into one. */
function usePages(navigator: Navigator) {
  const [pages, setPages] = useState(navigator.pages)
  useLayoutEffect(
    () =>
      reaction(
        () => navigator.pages,
        (next, before) => {
          // The first call catches up with what changed while the stack was hidden.
          if (!before) setPages(next)
          else
            startTransition(() => {
              addTransitionType(move(before, next))
              setPages(next)
            })
        },
        { fireImmediately: true },
      ),
    [navigator],
  )
  return pages
}

function move(before: readonly Page[], next: readonly Page[]) {
  const top = next.at(-1)
  const uncovered = top !== undefined && before.includes(top)
  return uncovered ? `pop-${before.at(-1)?.style ?? 'page'}` : `push-${top?.style ?? 'page'}`
}
