import { classes } from './classes'
import styles from './Spinner.module.css'

interface SpinnerProps {
  size?: number
  className?: string | undefined
}

/** Waits in the middle of the space it is given. */
export function Spinner({ size = 30, className }: SpinnerProps) {
  return (
    <output className={classes(styles.place, className)} aria-busy="true">
      <div className={styles.cube} style={{ width: size, height: size }}>
        <i />
        <i />
        <i />
        <i />
      </div>
    </output>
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
