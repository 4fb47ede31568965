import { createContext, useContext } from 'react'
import type { Navigator, Page, RouteRest } from './Navigator'
import type { RouteName } from './routes'

export const NearestNavigator = createContext<Navigator | undefined>(undefined)
export const NearestPage = createContext<Page | undefined>(undefined)

/** The stack that holds this view: its pages open above it, and `pop` closes it. */
export function useNavigator(): Navigator {
  const navigator = useContext(NearestNavigator)
  if (!navigator) throw new Error('No navigator above this view')
  return navigator
}

/**
 * Closes the page that holds this view. Unlike `pop` it never takes another one: for what ends after a while, when the
 * shopper may have gone on.
 */
export function useClosePage(): (result?: unknown) => void {
  const navigator = useNavigator()
  const page = useContext(NearestPage)
  return (result) => page && navigator.close(page, result)
}

/** Puts another page in the place of the one that holds this view, even when the shopper has gone on. */
export function useReplacePage() {
  const navigator = useNavigator()
  const page = useContext(NearestPage)
  return <N extends RouteName>(name: N, ...rest: RouteRest<N>) => navigator.replace(page, name, ...rest)
}
