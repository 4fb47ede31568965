import { useEffect, useEffectEvent } from 'react'

/** Runs `onOnline` when the device is online again, and when `retryAll` is called. */
export function useOnline(onOnline: () => void): void {
  const run = useEffectEvent(onOnline)
  useEffect(() => {
    const follow = () => run()
    addEventListener('online', follow)
    return () => removeEventListener('online', follow)
  }, [])
}

/** Retries everything that failed: pictures, lists, and whatever else uses `useOnline`. */
export function retryAll(): void {
  dispatchEvent(new Event('online'))
}
