import type { ReactNode } from 'react'
import { classes } from './classes'
import styles from './ScrollRow.module.css'

interface ScrollRowProps {
  children: ReactNode
  /** Comes to rest on a whole item, at most one further for each swipe. */
  snap?: boolean
  /** Between the items, in pixels. */
  gap?: number
  className?: string | undefined
}

/** Items side by side that scroll from edge to edge. */
export function ScrollRow({ children, snap, gap = 12, className }: ScrollRowProps) {
  return (
    <div className={classes(styles.row, snap && styles.snap, className)} style={{ gap }}>
      {children}
    </div>
  )
}
