import { useEffect, useEffectEvent } from 'react'
import { DAY, MINUTE } from '@/common/tools/milliseconds'
import { whenSeen } from '@/common/tools/onReturn'
import type { Product } from '@/entities/Product'

type Offered = Pick<Product, 'dateOnSaleTo'>

/** Runs `renew` when the first of these sales has ended, if that is today: by then the shop has the usual price again. */
export function useSaleEnd(offers: readonly Offered[] | undefined, renew: () => void): void {
  const run = useEffectEvent(renew)
  useEffect(() => {
    const left = timeToNextEnd(offers)
    if (left === undefined) return
    // Not all phones may ask for it in the same second.
    const timer = setTimeout(() => void whenSeen().then(() => run()), left + 1000 + Math.random() * MINUTE)
    return () => clearTimeout(timer)
  }, [offers])
}

function timeToNextEnd(offers: readonly Offered[] = []): number | undefined {
  const times = offers.map(({ dateOnSaleTo }) => (dateOnSaleTo?.getTime() ?? 0) - Date.now())
  const next = Math.min(...times.filter((time) => time > 0))
  return next < DAY ? next : undefined
}
