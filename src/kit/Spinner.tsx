import { S } from '@/messages/S'
import { classes } from './classes'
import styles from './Spinner.module.css'
import { SLOW, useTold } from './useTold'

interface SpinnerProps {
  size?: number
  className?: string | undefined
}

/** Waits in the middle of the space it is given. */
export function Spinner({ size = 30, className }: SpinnerProps) {
  useTold(S.loading, SLOW)
  return (
    <div className={classes(styles.place, className)}>
      <div className={styles.cube} style={{ width: size, height: size }}>
        <i />
        <i />
        <i />
        <i />
      </div>
    </div>
  )
}

/** The small spinner for inside a control, in its text colour. */
export function Ring({ size = 20, className }: SpinnerProps) {
  return (
    <svg
      className={classes(styles.ring, className)}
      width={size}
      height={size}
      viewBox="0 0 24 24"
      aria-hidden="true"
    >
      <circle cx="12" cy="12" r="10" />
    </svg>
  )
}
