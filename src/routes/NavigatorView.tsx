import { reaction } from 'mobx'
import {
  Activity,
  addTransitionType,
  startTransition,
  useLayoutEffect,
  useState,
  ViewTransition,
} from 'react'
import type { ReactNode } from 'react'
import type { Navigator, Page } from './Navigator'
import styles from './NavigatorView.module.css'
import { NearestNavigator } from './useNavigator'

interface Props {
  navigator: Navigator
  /** Builds the view of a page that was opened by its name. */
  build: (page: Page) => ReactNode
}

/** Shows the last page of a stack. The covered ones are hidden and keep all they had. */
export function NavigatorView({ navigator, build }: Props) {
  const pages = usePages(navigator)
  return (
    <NearestNavigator value={navigator}>
      {pages.map((page, i) => (
        <Activity key={page.key} mode={i === pages.length - 1 ? 'visible' : 'hidden'}>
          <ViewTransition default="none">
            <section className={styles.page}>{page.view ? page.view() : build(page)}</section>
          </ViewTransition>
        </Activity>
      ))}
    </NearestNavigator>
  )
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
              addTransitionType(next.length >= before.length ? 'push' : 'pop')
              setPages(next)
            })
        },
        { fireImmediately: true },
      ),
    [navigator],
  )
  return pages
}
