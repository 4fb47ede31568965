import type { ReactNode } from 'react'
import { lazyOverlay } from './lazyOverlay'

export interface DialogProps {
  open: boolean
  /** By a tap beside it, "back" or Escape. */
  onClose: () => void
  title?: ReactNode
  children?: ReactNode
  /** `Button`s, the one that leads on last. */
  actions?: ReactNode
}

export const Dialog = lazyOverlay<DialogProps>(async () => (await import('./DialogPanel')).DialogPanel)
