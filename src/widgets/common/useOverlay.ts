import { useEffect, useEffectEvent, useState } from 'react'
import { overlays } from '@/common/overlays'

/** Lets "back" close an overlay while it is open. Says whether it has to be drawn: it still is while it closes. */
export function useOverlay(open: boolean, onClose: () => void): boolean {
  const [wanted, setWanted] = useState(open)
  if (open && !wanted) setWanted(true)
  // Runs when the page is covered: what closes just then would be seen closing when the page shows again.
  useEffect(() => () => setWanted(false), [])
  const close = useEffectEvent(onClose)
  useEffect(() => (open ? overlays.add(() => close()) : undefined), [open])
  return wanted
}
