import { useContext, useEffect, useEffectEvent } from 'react'
import { NearestPageShown } from './PageShown'
import { renewHourly } from './renewHourly'

/**
 * Runs `renew` when the shopper comes back to the page, from another one or from another app, and it is an hour old:
 * prices and stock may have changed.
 */
export function useRenewal(renew: () => void): void {
  const page = useContext(NearestPageShown)
  const run = useEffectEvent(renew)
  useEffect(() => renewHourly(() => run(), page), [page])
}
