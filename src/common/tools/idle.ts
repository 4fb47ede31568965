/** What shows now, and its pictures, go before the work that waits for this. */
export function idle(): Promise<void> {
  return new Promise((done) => {
    // Not every phone's browser can tell.
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => done(), { timeout: 1000 })
    else setTimeout(done, 200)
  })
}
