import { pause } from './pause'

/** Scrolling counts as over when there was no scroll event for this many milliseconds. */
const SCROLL_END_MS = 250

let scrolledAt = -SCROLL_END_MS
let shifted: Element | undefined
const follow = ({ target }: Event) => {
  if (target === shifted) shifted = undefined
  else scrolledAt = performance.now()
}
globalThis.document?.addEventListener('scroll', follow, { capture: true, passive: true })

/** Corrects a scroll position by some pixels. That doesn't count as scrolling. */
export function shift(scroller: Element, pixels: number) {
  // A position that is set ends the shopper's own scrolling, also where it was the same before.
  if (Math.abs(pixels) < 1) return
  shifted = scroller
  scroller.scrollTop += pixels
}

/** Waits until the browser is idle, for work that can be deferred; after `timeout` milliseconds at the latest. */
export function freeMoment(timeout = 1000): Promise<void> {
  return new Promise((done) => {
    // Some phones' browsers lack `requestIdleCallback`.
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => done(), { timeout })
    else setTimeout(done, 30)
  })
}

/** Waits until the browser is idle and nothing scrolls: for work that may take longer than a frame. */
export async function idle(): Promise<void> {
  await freeMoment()
  while (performance.now() - scrolledAt < SCROLL_END_MS) await pause(SCROLL_END_MS)
}

/** Waits until the browser is idle after it has shown the pictures of a new page, which other work would hold up. */
export async function afterPictures(): Promise<void> {
  await pause(600)
  await idle()
}
