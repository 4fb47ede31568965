import type { ReactNode } from 'react'
import { lazyView } from '../loading/lazyView'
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

export const SheetPanel = lazyView(async () => (await import('./SheetPanel')).SheetPanel)

/** Rises from the bottom over the page. */
export function Sheet(props: SheetProps) {
  const wanted = useOverlay(props.open, props.onClose)
  return wanted && <SheetPanel {...props} />
}
