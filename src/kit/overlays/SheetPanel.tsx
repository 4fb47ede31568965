import { Drawer } from '@base-ui/react/drawer'
import { textDirection } from '@/messages/locale'
import { classes } from '../classes'
import { resumePage } from '../offerFocus'
import type { SheetProps } from './Sheet'
import styles from './SheetPanel.module.css'
import { useOpening } from './useOverlay'

export function SheetPanel({ open, onClose, title, label, children, footer, from = 'bottom' }: SheetProps) {
  const fromStart = textDirection() === 'rtl' ? 'right' : 'left'
  return (
    <Drawer.Root
      open={useOpening(open)}
      onOpenChange={(next) => !next && onClose()}
      onOpenChangeComplete={(isOpen) => isOpen || resumePage()}
      swipeDirection={from === 'bottom' ? 'down' : fromStart}
    >
      <Drawer.Portal>
        <Drawer.Backdrop className={styles.backdrop} />
        <Drawer.Viewport className={classes(styles.viewport, styles[from])}>
          <Drawer.Popup aria-label={label} className={styles.popup}>
            {from === 'bottom' && <div className={styles.handle} />}
            {title !== undefined && <Drawer.Title className={styles.title}>{title}</Drawer.Title>}
            <Drawer.Content className={styles.content}>{children}</Drawer.Content>
            {footer !== undefined && (
              <div className={styles.footer} data-foot>
                {footer}
              </div>
            )}
          </Drawer.Popup>
        </Drawer.Viewport>
      </Drawer.Portal>
    </Drawer.Root>
  )
}
