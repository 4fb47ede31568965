import { useRef, useState, type ReactNode } from 'react'
import { SideArrow } from '../carousel/SideArrow'
import { classes } from '../classes'
import styles from './ScrollRow.module.css'

interface ScrollRowProps {
  children: ReactNode
  /** Comes to rest on a whole item, at most one further for each swipe. */
  snap?: boolean
  /** Between the items, in pixels. */
  gap?: number
  /** May set `--item`, the width of an item: a length, or a part of the row. */
  className?: string | undefined
}

/** A few items side by side that scroll from edge to edge. A mouse gets arrows. Many items are a `LongList`. */
export function ScrollRow({ children, snap, gap = 12, className }: ScrollRowProps) {
  const row = useRef<HTMLDivElement>(null)
  const [more, setMore] = useState({ before: false, after: false })
  const look = () => {
    if (!row.current) return
    const { scrollLeft, clientWidth, scrollWidth } = row.current
    // Counted below zero where the text runs from right to left.
    const passed = Math.abs(scrollLeft)
    setMore({ before: passed > 1, after: passed + clientWidth < scrollWidth - 1 })
  }
  // WebKit moves a snapping row when items are added, so it doesn't snap before anybody has touched it.
  const [isTouched, setTouched] = useState(false)
  const turn = (pages: number) => {
    const way = row.current && getComputedStyle(row.current).direction === 'rtl' ? -1 : 1
    row.current?.scrollBy({ left: pages * way * row.current.clientWidth })
  }
  return (
    <div
      className={classes(styles.frame, className)}
      onMouseEnter={look}
      onPointerDown={() => setTouched(true)}
    >
      <div
        ref={row}
        data-row
        className={classes(styles.row, snap && isTouched && styles.snap)}
        style={{ '--gap': `${gap}px` }}
        onScrollEnd={look}
      >
        {children}
      </div>
      {more.before && <SideArrow side="before" onClick={() => turn(-0.8)} />}
      {more.after && <SideArrow side="after" onClick={() => turn(0.8)} />}
    </div>
  )
}
