import { useEffect, useEffectEvent, useState } from 'react'
import { overlays } from '@/common/overlays'

/** Lets "back" close an overlay while it is open. Says whether it has ever been open. */
export function useOverlay(open: boolean, onClose: () => void): boolean {
  const [wanted, setWanted] = useState(open)
  if (open && !wanted) setWanted(true)
  const close = useEffectEvent(onClose)
  useEffect(() => (open ? overlays.add(() => close()) : undefined), [open])
  return wanted
}
