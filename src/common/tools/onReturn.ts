/** Runs `check` whenever the shopper comes back to the app from another one. The answer ends it. */
export function onReturn(check: () => void): () => void {
  const follow = () => {
    if (!document.hidden) check()
  }
  document.addEventListener('visibilitychange', follow)
  return () => document.removeEventListener('visibilitychange', follow)
}

/**
 * Waits while the app is in the background. Whatever asks the shop by itself waits for this: else all the phones that
 * nobody looks at would ask as well.
 */
export async function whenSeen(): Promise<void> {
  if (!globalThis.document?.hidden) return
  await new Promise<void>((resolve) => {
    const stop = onReturn(() => {
      stop()
      resolve()
    })
  })
}
