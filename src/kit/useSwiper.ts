import { useContext, useEffect, useState } from 'react'
import type Swiper from 'swiper'
import { idle } from '@/common/tools/idle'
import { MadeAhead } from './MadeAhead'

type SwiperClass = typeof Swiper

let loaded: SwiperClass | undefined

async function load(): Promise<SwiperClass> {
  await idle()
  loaded ??= (await import('swiper')).default
  return loaded
}

/** The code that moves a carousel, once it is there. It is only fetched if it `isNeeded`, again when a lost line is back. */
export function useSwiper(isNeeded: boolean): SwiperClass | undefined {
  // What is made ahead while the page scrolls doesn't move yet: to measure it all would take frames.
  const isAhead = useContext(MadeAhead)
  const [code, setCode] = useState(() => (isAhead ? undefined : loaded))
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
