import { findShown, offerFocus } from '@/kit/offerFocus'
import type { Page } from './Navigator'

const lastFocused = new WeakMap<Page, Element>()

/** Remembers what has the focus in a page, for when the page shows again. */
export function keepFocus(page: Page, element: Element) {
  lastFocused.set(page, element)
}

/**
 * Keyboards and screen readers go on in the page that shows, where they left it: what they were on before is out of
 * sight.
 */
export function focusPage(page: Page | undefined, view: HTMLElement | null): Promise<void> {
  return offerFocus(() => {
    if (!page || !view) return []
    return [lastFocused.get(page), findShown('h1', view), findShown('[data-scroller]', view)]
  })
}
