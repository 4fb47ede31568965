import { classes } from './classes'
import { Ring } from './Spinner'
import styles from './StaggerAnimation.module.css'

interface StaggerAnimationProps {
  titleButton: string
  /** While its work runs the button is a small round spinner. */
  busy: boolean
  onTap?: () => void
  /** Sends the form it stands in. */
  type?: 'button' | 'submit'
}

/** The button of the sign-in pages: shrinks into a spinner and grows back. */
export function StaggerAnimation({ titleButton, busy, onTap, type = 'button' }: StaggerAnimationProps) {
  return (
    <button
      type={busy ? 'button' : type}
      className={classes(styles.button, busy && styles.busy)}
      aria-busy={busy || undefined}
      onClick={busy ? undefined : onTap}
    >
      <span className={styles.title}>{titleButton}</span>
      <Ring size={24} className={styles.ring} />
    </button>
  )
}
