import { useContext } from 'react'
import { classes } from './classes'
import { MadeAhead } from './MadeAhead'
import styles from './Skeleton.module.css'

interface SkeletonProps {
  /** Fills the width it is given by default. */
  width?: number | string
  height?: number | string
  /** Height over width, in place of a height. */
  ratio?: number
  radius?: number | string
  /** As many lines of text, the last one shorter. */
  lines?: number
  className?: string | undefined
}

/** Holds the place of what still loads, in its final size. */
export function Skeleton({ width, height, ratio, radius, lines, className }: SkeletonProps) {
  const shape = classes(styles.skeleton, useContext(MadeAhead) && styles.ahead)
  if (lines !== undefined)
    return (
      <div className={classes(styles.lines, className)} aria-hidden="true">
        {Array.from({ length: lines }, (_, i) => (
          <div key={i} className={shape} />
        ))}
      </div>
    )
  return (
    <div
      className={classes(shape, className)}
      style={{
        width,
        height,
        borderRadius: radius,
        aspectRatio: ratio === undefined ? undefined : 1 / ratio,
      }}
      aria-hidden="true"
    />
  )
}
