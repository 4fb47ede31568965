/** Runs `check` whenever the shopper comes back to the app from another one. The answer ends it. */
export function onReturn(check: () => void): () => void {
  const follow = () => {
    if (!document.hidden) check()
  }
  document.addEventListener('visibilitychange', follow)
  return () => document.removeEventListener('visibilitychange', follow)
}
