import { useSyncExternalStore } from 'react'
import { usePageShown } from '@/kit/page/PageShown'

/** Whether the shopper is looking at this page: it isn't covered, and the app isn't in the background. */
export function useIsPresent(): boolean {
  const isShown = usePageShown()
  const isInFront = useSyncExternalStore(followVisibility, () => document.visibilityState === 'visible')
  return isShown && isInFront
}

function followVisibility(tell: () => void): () => void {
  document.addEventListener('visibilitychange', tell)
  return () => document.removeEventListener('visibilitychange', tell)
}
