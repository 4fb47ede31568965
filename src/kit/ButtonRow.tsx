import type { ReactNode } from 'react'
import styles from './ButtonRow.module.css'
import { classes } from './classes'

/** Two buttons side by side while their words fit, else the second above the first: it is what most shoppers want. */
export function ButtonRow({ className, children }: { className?: string | undefined; children: ReactNode }) {
  return <div className={classes(styles.row, className)}>{children}</div>
}
