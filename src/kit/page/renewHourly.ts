import { HOUR } from '@/common/tools/milliseconds'
import { onReturn } from '@/common/tools/onReturn'
import { PageShown } from './PageShown'

/**
 * Runs `renew` when the shopper comes back to the app, or to `page` of it, and an hour has passed since now or since the
 * last time. The answer ends it.
 */
export function renewHourly(renew: () => void, page = new PageShown(true)): () => void {
  let renewedAt = Date.now()
  const look = () => {
    // A clock that was put back tells nothing.
    const isOld = Math.abs(Date.now() - renewedAt) >= HOUR
    if (!isOld || document.hidden || !page.isShown || !navigator.onLine) return
    renewedAt = Date.now()
    renew()
  }
  const stops = [page.follow(look), onReturn(look)]
  // Many phones are offline for a moment when they wake up.
  addEventListener('online', look)
  return () => {
    removeEventListener('online', look)
    stops.forEach((stop) => stop())
  }
}
