/*
 * Renders a short label in a span, coloured by the style class that bears the name of its tone,
 * plain when none is given.
 */
import type { ReactNode } from 'react'
import { classes } from './classes'
import styles from './Tag.module.css'

interface TagProps {
  tone?: 'plain' | 'sale' | 'success' | 'warning' | 'error' | undefined
  children: ReactNode
  className?: string | undefined
}

/** A short word about a thing: "Sale 20%", "Processing". */
export function Tag({ tone = 'plain', children, className }: TagProps) {
  return <span className={classes(styles.tag, styles[tone], className)}>{children}</span>
}
