import { useEffect, useEffectEvent } from 'react'

/** Runs each time that a lost line is back, and when the shopper has everything tried again. */
export function useOnline(onOnline: () => void): void {
  const run = useEffectEvent(onOnline)
  useEffect(() => {
    const follow = () => run()
    addEventListener('online', follow)
    return () => removeEventListener('online', follow)
  }, [])
}

/** Has whatever failed tried again: pictures, lists and all that `useOnline` follows. */
export function retryAll(): void {
  dispatchEvent(new Event('online'))
}
