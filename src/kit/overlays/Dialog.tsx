import type { ReactNode } from 'react'
import { lazyView } from '../loading/lazyView'
import { closeLost } from './closeLost'
import { useOverlay } from './useOverlay'

export interface DialogProps {
  open: boolean
  /** By a tap beside it, "back" or Escape. */
  onClose: () => void
  title?: ReactNode
  children?: ReactNode
  /** `Button`s, the one that leads on last. */
  actions?: ReactNode
}

// The behaviour of dialogs is heavy, and no page needs it to show.
export const DialogPanel = lazyView(
  async () => (await import('./DialogPanel')).DialogPanel,
  undefined,
  closeLost,
)

export function Dialog(props: DialogProps) {
  const wanted = useOverlay(props.open, props.onClose)
  // One that hasn't come yet has nothing to show while it closes, and is asked for again when it opens.
  return wanted && (props.open || DialogPanel.hasArrived()) && <DialogPanel {...props} />
}
