import { useDeferredValue, useEffect, useEffectEvent, useState } from 'react'
import { overlays } from '@/common/overlays'
import { usePageShown } from './PageShown'

/** Lets "back" close an overlay while it is open. Says whether it has to be drawn: it still is while it closes. */
export function useOverlay(open: boolean, onClose: () => void): boolean {
  const isPageShown = usePageShown()
  const isOpen = open && isPageShown
  const [wanted, setWanted] = useState(isOpen)
  if (isOpen && !wanted) setWanted(true)
  // It goes at once with its page.
  if (!isPageShown && wanted) setWanted(false)
  const close = useEffectEvent(onClose)
  useEffect(() => (isOpen ? overlays.add(() => close()) : undefined), [isOpen])
  return wanted
}

/** `open`, but false while a panel is being made: only what opens after that moves in. */
export function useOpening(open: boolean): boolean {
  const isMade = useDeferredValue(true, false)
  return open && isMade
}
