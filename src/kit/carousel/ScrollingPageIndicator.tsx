import { dotsWidth, pageDots, SHOWN_DOT_SIZE } from './pageDots'
import styles from './ScrollingPageIndicator.module.css'

interface ScrollingPageIndicatorProps {
  /** 1.5 is halfway from the second page to the third. */
  page: number
  count: number
  /** Milliseconds in which the pages move there; 0 while they follow a finger. */
  duration?: number
}

/** A dot for each page. With many pages the row of dots slides along. */
export function ScrollingPageIndicator({ page, count, duration = 0 }: ScrollingPageIndicatorProps) {
  if (count < 2) return null
  return (
    <div
      className={styles.dots}
      data-drawn
      style={{ width: dotsWidth(count), height: SHOWN_DOT_SIZE, '--duration': `${duration}ms` }}
    >
      {pageDots(page, count).map(({ x, size, part }, i) => (
        <i
          // oxlint-disable-next-line react/no-array-index-key -- a dot is its place
          key={i}
          style={{ '--x': `${x}px`, '--scale': size / SHOWN_DOT_SIZE, '--part': `${part * 100}%` }}
        />
      ))}
    </div>
  )
}
