/** How long a page has to lie still before it counts as read, in milliseconds. */
const STILL = 250

let scrolledAt = -STILL
globalThis.document?.addEventListener('scroll', () => (scrolledAt = performance.now()), {
  capture: true,
  passive: true,
})

/** What shows now, and its pictures, go before the work that waits for this: `timeout` milliseconds at most. */
export function freeMoment(timeout = 1000): Promise<void> {
  return new Promise((done) => {
    // Not every phone's browser can tell.
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => done(), { timeout })
    else setTimeout(done, 30)
  })
}

/** A free moment in which nothing scrolls either: for work that may take longer than a frame. */
export async function idle(): Promise<void> {
  await freeMoment()
  while (performance.now() - scrolledAt < STILL) await new Promise((done) => setTimeout(done, STILL))
}
