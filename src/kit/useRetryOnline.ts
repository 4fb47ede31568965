import { useEffect, useEffectEvent } from 'react'

/** What failed while the device was offline, such as a picture, is tried again once it is online. */
export function useRetryOnline(hasFailed: boolean, onRetry: () => void): void {
  const retry = useEffectEvent(onRetry)
  useEffect(() => {
    if (!hasFailed) return
    const tryAgain = () => retry()
    addEventListener('online', tryAgain)
    return () => removeEventListener('online', tryAgain)
  }, [hasFailed])
}
