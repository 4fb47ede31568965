import type { ReactNode } from 'react'
import { lazyView } from '../loading/lazyView'
import { closeLost } from './closeLost'
import { useOverlay } from './useOverlay'

export interface SheetProps {
  open: boolean
  /** By a swipe, a tap beside it, "back" or Escape. */
  onClose: () => void
  title?: ReactNode
  /** What a screen reader calls a sheet without a title. */
  label?: string
  children: ReactNode
  /** Stays at the bottom while the content scrolls. */
  footer?: ReactNode
  /** "start" slides a panel in from the side. */
  from?: 'bottom' | 'start'
}

export const SheetPanel = lazyView(
  async () => (await import('./SheetPanel')).SheetPanel,
  undefined,
  closeLost,
)

/** Rises from the bottom over the page. */
export function Sheet(props: SheetProps) {
  const wanted = useOverlay(props.open, props.onClose)
  // One that hasn't come yet has nothing to show while it closes, and is asked for again when it opens.
  return wanted && (props.open || SheetPanel.hasArrived()) && <SheetPanel {...props} />
}
