import styles from './Badge.module.css'
import { classes } from './classes'

interface BadgeProps {
  /** Nothing shows for 0, and "99+" above 99. */
  count: number
  className?: string | undefined
}

export function Badge({ count, className }: BadgeProps) {
  if (count <= 0) return null
  // The key starts the little jump anew for every number.
  return (
    <span key={count} className={classes(styles.badge, className)}>
      {count > 99 ? '99+' : count}
    </span>
  )
}
