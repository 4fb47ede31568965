import { useDeferredValue, useEffect, useEffectEvent, useState } from 'react'
import { overlays } from '@/common/overlays'
import { usePageShown } from '../page/PageShown'

/** Lets "back" close an overlay while it is open. Returns whether to render it, which includes its closing animation. */
export function useOverlay(open: boolean, onClose: () => void): boolean {
  const isPageShown = usePageShown()
  const isOpen = open && isPageShown
  const [wanted, setWanted] = useState(isOpen)
  if (isOpen && !wanted) setWanted(true)
  // An overlay disappears without an animation when its page is covered or closed.
  if (!isPageShown && wanted) setWanted(false)
  const close = useEffectEvent(onClose)
  useEffect(() => (isOpen ? overlays.add(() => close()) : undefined), [isOpen])
  return wanted
}

/** `open`, but false in the first render: a panel has to be there closed before it can slide in. */
export function useOpening(open: boolean): boolean {
  const isMade = useDeferredValue(true, false)
  return open && isMade
}
