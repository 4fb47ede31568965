import { classes } from './classes'
import { Ring } from './Spinner'
import styles from './StaggerAnimation.module.css'

interface StaggerAnimationProps {
  titleButton: string
  /** While its work runs the button is a small round spinner. */
  busy: boolean
}

/** Sends the forms of the sign-in pages: shrinks into a spinner and grows back. */
export function StaggerAnimation({ titleButton, busy }: StaggerAnimationProps) {
  return (
    <button
      type={busy ? 'button' : 'submit'}
      className={classes(styles.button, busy && styles.busy)}
      aria-busy={busy || undefined}
      aria-disabled={busy || undefined}
    >
      <span className={styles.title}>{titleButton}</span>
      <Ring size={24} className={styles.ring} />
    </button>
  )
}
