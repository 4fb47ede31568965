import { useEffect, useEffectEvent } from 'react'
import { overlays } from '@/common/overlays'
import { usePageShown } from './page/PageShown'

/** Lets "back" lead nowhere for as long as something runs that mustn't be left. `onTry` can say so. */
export function useHeldBack(isHeld: boolean, onTry?: () => void): void {
  const isShown = usePageShown()
  const tell = useEffectEvent(() => onTry?.())
  useEffect(() => {
    if (!isHeld || !isShown) return
    let release = overlays.add(hold)
    function hold() {
      release = overlays.add(hold)
      tell()
    }
    return () => release()
  }, [isHeld, isShown])
}
