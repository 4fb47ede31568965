import { useEffect, useEffectEvent } from 'react'
import { overlays } from '@/common/overlays'

/** Keeps "back" from leaving what must not be left now. `onBack` can tell the shopper why. */
export function useNoWayBack(isHeld: boolean, onBack?: () => void) {
  const tell = useEffectEvent(() => onBack?.())
  useEffect(() => {
    if (!isHeld) return
    let release = overlays.add(hold)
    function hold() {
      release = overlays.add(hold)
      tell()
    }
    return () => release()
  }, [isHeld])
}
