import { Dialog } from '@base-ui/react/dialog'
import { ButtonRow } from '../ButtonRow'
import { resumePage } from '../offerFocus'
import type { DialogProps } from './Dialog'
import styles from './DialogPanel.module.css'
import { useOpening } from './useOverlay'

export function DialogPanel({ open, onClose, title, children, actions }: DialogProps) {
  return (
    <Dialog.Root
      open={useOpening(open)}
      onOpenChange={(next) => !next && onClose()}
      onOpenChangeComplete={(isOpen) => isOpen || resumePage()}
    >
      <Dialog.Portal>
        <Dialog.Backdrop className={styles.backdrop} />
        <Dialog.Viewport className={styles.viewport}>
          <Dialog.Popup className={styles.popup}>
            {title !== undefined && <Dialog.Title className={styles.title}>{title}</Dialog.Title>}
            {children !== undefined && <div className={styles.body}>{children}</div>}
            {actions !== undefined && <ButtonRow className={styles.actions}>{actions}</ButtonRow>}
          </Dialog.Popup>
        </Dialog.Viewport>
      </Dialog.Portal>
    </Dialog.Root>
  )
}
