import { useEffect, useState } from 'react'
import { adInit } from '@/common/adInit'
import { usePageShown } from './page/PageShown'

/** Shows the shop's advertising while the page is in sight. */
export function useAds(isWanted = true): void {
  const [screen] = useState(() => ({ wasCovered: false }))
  const isShown = usePageShown()
  useEffect(() => (isShown && isWanted ? adInit(screen) : undefined), [isShown, isWanted, screen])
}
