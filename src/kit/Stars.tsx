import type { ReactNode } from 'react'
import { classes } from './classes'
import { Icon } from './Icon'
import styles from './Stars.module.css'

interface StarsProps {
  /** From 0 to 5; shown in half stars. */
  rating: number
  size?: number
  /** What follows the stars: "(12)". */
  label?: ReactNode
}

const STAR_INDEXES = [0, 1, 2, 3, 4]

export function Stars({ rating, size = 14, label }: StarsProps) {
  return (
    <span className={styles.rating}>
      <span className="visually-hidden">{rating} / 5</span>
      <span className={styles.stars} aria-hidden="true">
        {STAR_INDEXES.map((i) => (
          <Star key={i} size={size} fill={starFill(i, rating)} />
        ))}
      </span>
      {label !== undefined && <span className={styles.label}>{label}</span>}
    </span>
  )
}

/** How much of a star shines: none of it, one half for any fraction, all of it. */
function starFill(i: number, rating: number): 0 | 0.5 | 1 {
  if (i >= rating) return 0
  return i + 1 > rating ? 0.5 : 1
}

function Star({ size, fill }: { size: number; fill: 0 | 0.5 | 1 }) {
  return (
    <span className={styles.star} style={{ width: size, height: size }}>
      <Icon name="star" size={size} filled className={styles.empty} />
      {fill > 0 && (
        <Icon name="star" size={size} filled className={classes(styles.full, fill === 0.5 && styles.half)} />
      )}
    </span>
  )
}
