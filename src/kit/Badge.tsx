import styles from './Badge.module.css'
import { classes } from './classes'

interface BadgeProps {
  /** Nothing shows for 0, and "99+" above 99. */
  count: number
  className?: string | undefined
}

export function Badge({ count, className }: BadgeProps) {
  if (count <= 0) return null
  // A new key restarts the animation for every number.
  return (
    <span key={count} className={classes(styles.badge, className)}>
      {count > 99 ? '99+' : count}
    </span>
  )
}
