import { useEffect, useState } from 'react'
import { platform } from '@/common/platform'
import { usePageShown } from './page/PageShown'

/** Shows the shop's advertising while the page is in sight. Browsers get none. */
export function useAds(isWanted = true): void {
  const [screen] = useState(() => ({ wasCovered: false }))
  const isShown = usePageShown()
  useEffect(() => {
    if (!isShown || !isWanted || !platform.isDevice) return
    const closing = import('@/common/adInit').then(({ adInit }) => adInit(screen))
    return () => void closing.then((close) => close())
  }, [isShown, isWanted, screen])
}
