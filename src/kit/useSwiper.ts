import { useEffect, useState } from 'react'
import type Swiper from 'swiper'
import { freeMoment } from '@/common/tools/idle'

type SwiperClass = typeof Swiper

let loaded: SwiperClass | undefined

async function load(): Promise<SwiperClass> {
  await freeMoment()
  loaded ??= (await import('swiper')).default
  return loaded
}

/** The code that moves a carousel, once it is there. It is only fetched if it `isNeeded`, again when a lost line is back. */
export function useSwiper(isNeeded: boolean): SwiperClass | undefined {
  const [code, setCode] = useState(() => loaded)
  useEffect(() => {
    if (!isNeeded || code) return
    const fetch = () =>
      void load().then(
        (swiper) => setCode(() => swiper),
        () => {},
      )
    fetch()
    addEventListener('online', fetch)
    return () => removeEventListener('online', fetch)
  }, [isNeeded, code])
  return isNeeded ? code : undefined
}
