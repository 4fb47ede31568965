import { useEffect, useEffectEvent } from 'react'

/** Runs each time that a lost line is back. */
export function useOnline(onOnline: () => void): void {
  const run = useEffectEvent(onOnline)
  useEffect(() => {
    const follow = () => run()
    addEventListener('online', follow)
    return () => removeEventListener('online', follow)
  }, [])
}
