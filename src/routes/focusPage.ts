import { idle } from '@/common/tools/idle'
import type { Page } from './Navigator'

const lastFocused = new WeakMap<Page, Element>()

/** Remembers what has the focus in a page, for when the page shows again. */
export function keepFocus(page: Page, element: Element) {
  lastFocused.set(page, element)
}

/**
 * Keyboards and screen readers go on in the page that shows, where they left it: what they were on before is out of
 * sight. A field isn't gone back to, since phones would bring up their keyboard.
 */
export async function focusPage(page: Page | undefined, view: HTMLElement | null) {
  await idle()
  const last = page && lastFocused.get(page)
  for (const element of [last, view?.querySelector('[data-scroller]')]) {
    if (document.activeElement !== document.body) return
    if (element instanceof HTMLElement && !element.matches('input, textarea'))
      element.focus({ preventScroll: true })
  }
}
