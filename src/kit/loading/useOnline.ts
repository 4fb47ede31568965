import { when } from 'mobx'
import { useContext, useEffect, useEffectEvent } from 'react'
import { NearestPageShown } from '../page/PageShown'

/** Runs `onOnline` when the device is online again, and when `retryAll` is called. A covered page waits until it shows. */
export function useOnline(onOnline: () => void): void {
  const page = useContext(NearestPageShown)
  const run = useEffectEvent(onOnline)
  useEffect(() => {
    let stopWaiting = () => {}
    const follow = () => {
      stopWaiting()
      stopWaiting = when(
        () => page.isShown,
        () => run(),
      )
    }
    addEventListener('online', follow)
    return () => {
      stopWaiting()
      removeEventListener('online', follow)
    }
  }, [page])
}

/** Retries everything that failed: pictures, lists, and whatever else uses `useOnline`. */
export function retryAll(): void {
  dispatchEvent(new Event('online'))
}
