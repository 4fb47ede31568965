import { makeAutoObservable, reaction } from 'mobx'
import { createContext, useContext, useSyncExternalStore } from 'react'

/**
 * Whether a page or a tab shows, and all that it lies in. Whoever needs to know follows it: a context that changes would
 * have React look through the whole page.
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

/** A covered page stays as it is: what moves, sounds or asks in it has to stop by itself. */
export function usePageShown(): boolean {
  const page = useContext(NearestPageShown)
  return useSyncExternalStore(page.follow, () => page.isShown)
}
