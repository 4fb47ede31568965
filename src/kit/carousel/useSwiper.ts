import { useContext, useEffect, useState } from 'react'
import type Swiper from 'swiper'
import { idle } from '@/common/tools/idle'
import { MadeAhead } from '../MadeAhead'

type SwiperClass = typeof Swiper

let loaded: SwiperClass | undefined

async function load(): Promise<SwiperClass> {
  await idle()
  loaded ??= (await import('swiper')).default
  return loaded
}

/** The code that moves a carousel, once it is there. It is only fetched if it `isNeeded`, again when a lost line is back. */
export function useSwiper(isNeeded: boolean): SwiperClass | undefined {
  // Carousels that are rendered ahead while the page scrolls don't get it yet: measuring them would drop frames.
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
