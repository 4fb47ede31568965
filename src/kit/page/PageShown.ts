import { makeAutoObservable, reaction } from 'mobx'
import { createContext, useContext, useLayoutEffect, useState, useSyncExternalStore } from 'react'

/**
 * Whether a page or a tab is visible, together with all that contains it. Views subscribe to it (`usePageShown`),
 * because React would search the whole page for users of a context whose value changes.
 */
export class PageShown {
  isOnTop: boolean
  readonly outer: PageShown | undefined

  constructor(isOnTop: boolean, outer?: PageShown) {
    this.isOnTop = isOnTop
    this.outer = outer
    makeAutoObservable(this, { outer: false, follow: false })
  }

  get isShown(): boolean {
    return this.isOnTop && this.outer?.isShown !== false
  }

  setOnTop(isOnTop: boolean) {
    this.isOnTop = isOnTop
  }

  follow = (tell: () => void) => reaction(() => this.isShown, tell)
}

export const NearestPageShown = createContext(new PageShown(true))

/** For whoever holds several pages and shows one: the value of `NearestPageShown` around each. */
export function useOwnPageShown(isOnTop: boolean): PageShown {
  const outer = useContext(NearestPageShown)
  const [shown] = useState(() => new PageShown(isOnTop, outer))
  useLayoutEffect(() => shown.setOnTop(isOnTop), [shown, isOnTop])
  return shown
}

/** False while another page covers this one. It stays mounted, so it has to stop its timers and videos then. */
export function usePageShown(): boolean {
  const page = useContext(NearestPageShown)
  return useSyncExternalStore(page.follow, () => page.isShown)
}
