import { when } from 'mobx'
import { useContext, useEffect, useEffectEvent } from 'react'
import { NearestPageShown } from '../page/PageShown'

/**
 * Runs `onOnline` when the device is online again, and when `retryAll` is called. A covered page waits until it shows,
 * unless it has something to send.
 */
export function useOnline(onOnline: () => void, { evenCovered = false } = {}): void {
  const page = useContext(NearestPageShown)
  const run = useEffectEvent(onOnline)
  useEffect(() => {
    let stopWaiting = () => {}
    const follow = () => {
      stopWaiting()
      stopWaiting = when(
        () => evenCovered || page.isShown,
        () => run(),
      )
    }
    addEventListener('online', follow)
    return () => {
      stopWaiting()
      removeEventListener('online', follow)
    }
  }, [page, evenCovered])
}

/** Retries everything that failed: pictures, lists, and whatever else uses `useOnline`. */
export function retryAll(): void {
  dispatchEvent(new Event('online'))
}
