import type { ReactNode } from 'react'
import { lazyOverlay } from './lazyOverlay'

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

/** Rises from the bottom over the page. */
export const Sheet = lazyOverlay<SheetProps>(async () => (await import('./SheetPanel')).SheetPanel)
