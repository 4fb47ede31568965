import { useEffect, useRef, type ReactNode } from 'react'
import { S } from '@/messages/S'
import { classes } from '@/kit/classes'
import { offerFocus } from '@/kit/offerFocus'
import { useOverlay } from '@/kit/overlays/useOverlay'
import { AppBar } from '@/kit/page/AppBar'
import styles from './Backdrop.module.css'

interface BackdropProps {
  title: ReactNode
  menuTitle: string
  /** At the end of the bar. */
  actions: ReactNode
  /** On wide pages the menu stands beside the sheet, always. */
  beside: boolean
  /** A row between the bar and the sheet. */
  strip?: ReactNode
  menu: ReactNode
  /** Stays below the menu: what ends the choice. */
  menuFooter: ReactNode
  /** Whether the sheet is down and the menu shows. */
  open: boolean
  onClose: () => void
  /** The sheet; it scrolls by itself. */
  children: ReactNode
}

/** A page in two layers: a sheet slides down from a menu, and up over it again. */
export function Backdrop({
  title,
  menuTitle,
  actions,
  beside,
  strip,
  menu,
  menuFooter,
  open,
  onClose,
  children,
}: BackdropProps) {
  const hasMenu = useOverlay(open, onClose)
  const backdrop = useRef<HTMLDivElement>(null)
  const wasOpen = useRef(open)
  // The button that was pressed is gone now, so the focus needs a new place. From the menu it goes back to what opened it.
  useEffect(() => {
    const find = (selector: string) => backdrop.current?.querySelector<HTMLElement>(selector)
    const heading = find('h1')
    const opener = wasOpen.current && !open ? find('[aria-expanded]') : undefined
    wasOpen.current = open
    void offerFocus(() => {
      // The name had it for want of a better place.
      if (opener && document.activeElement === heading) heading?.blur()
      return [opener, heading]
    })
  }, [open])
  return (
    <div
      ref={backdrop}
      className={classes(styles.backdrop, beside && styles.beside)}
      data-open={open || undefined}
    >
      <AppBar
        title={
          <span key={String(open)} className={classes(styles.title, hasMenu && styles.turned)}>
            {open ? menuTitle : title}
          </span>
        }
        end={actions}
      />
      <div className={styles.layers}>
        {(hasMenu || beside) && (
          <div className={styles.menu} inert={!open && !beside}>
            <div className={styles.choices}>{menu}</div>
            {!beside && (
              <div className={styles.menuFooter} data-foot>
                {menuFooter}
              </div>
            )}
          </div>
        )}
        {strip && (
          <div className={styles.strip} inert={open}>
            {strip}
          </div>
        )}
        <div className={classes(styles.sheet, Boolean(strip) && styles.below)}>
          <div className={styles.content} inert={open}>
            {children}
          </div>
          {open && (
            <button
              type="button"
              className={styles.raise}
              aria-label={S.products}
              onClick={onClose}
              // Pulling the sheet up does the same.
              onTouchMove={onClose}
            />
          )}
        </div>
      </div>
    </div>
  )
}
