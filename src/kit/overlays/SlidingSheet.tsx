import {
  useEffectEvent,
  useLayoutEffect,
  useRef,
  type KeyboardEvent,
  type PointerEvent,
  type ReactNode,
} from 'react'
import { prefersStillness } from '@/common/tools/screen'
import { S } from '@/messages/S'
import { classes } from '../classes'
import styles from './SlidingSheet.module.css'

interface SlidingSheetProps {
  /**
   * Stays in place, in the whole area, while the sheet slides over it: a picture. Its styles get `--covered`: the part of the
   * area under the sheet, up to 1.
   */
  behind: ReactNode
  /**
   * Heights at which the sheet rests, from the lowest: parts of the area up to 1, pixels, or any length of CSS, where `cqw`
   * and `cqh` measure the area. Above the last, its content scrolls.
   */
  rests: readonly (number | string)[]
  /** Which of them it begins at. */
  startAt?: number | undefined
  /** Lets what is behind shimmer through: much of it at the lowest height, a little above that. */
  glass?: boolean
  /** Of the sheet: its width, and the room beside its content. */
  className?: string | undefined
  children: ReactNode
}

/** The mouse has to drag this far, or the sheet goes back. */
const DRAG_DISTANCE = 24

/**
 * A sheet over a standing picture. Fingers and wheels scroll it up; its handle can be dragged with the mouse, clicked,
 * and moved with the arrow keys. It fills its place: a `Page` with `ownScroller`.
 */
export function SlidingSheet({ behind, rests, startAt = 0, glass, className, children }: SlidingSheetProps) {
  const scroller = useRef<HTMLDivElement>(null)
  const marks = useRef<(HTMLElement | null)[]>([])
  const picture = useRef<HTMLDivElement>(null)
  const sheet = useRef<HTMLDivElement>(null)
  const grip = useRef<{ y: number; top: number }>(undefined)
  /** Index of the height that is nearest. */
  const rest = useRef(startAt)

  /** How far it is scrolled at each resting place, and now. */
  const measure = () => ({
    stops: rests.map((_, i) => marks.current[i]?.offsetTop ?? 0),
    top: scroller.current?.scrollTop ?? 0,
  })

  const goTo = (index: number, behavior: ScrollBehavior = prefersStillness() ? 'instant' : 'smooth') =>
    scroller.current?.scrollTo({ top: measure().stops[index] ?? 0, behavior })

  const follow = () => {
    if (!sheet.current || !picture.current) return
    const { stops, top } = measure()
    const gaps = stops.map((stop) => Math.abs(stop - top))
    rest.current = gaps.indexOf(Math.min(...gaps))
    const free = (sheet.current.offsetTop - top) / picture.current.offsetHeight
    picture.current.style.setProperty('--covered', String(1 - Math.max(free, 0)))
    sheet.current.toggleAttribute('data-low', stops.length > 1 && top < 8)
    sheet.current.toggleAttribute('data-up', top > stops.at(-1)! + 8)
  }

  // When the phone is turned, the sheet goes to the same resting place; one whose content is scrolled stays.
  const settle = useEffectEvent(() => {
    if (!sheet.current?.hasAttribute('data-up')) goTo(rest.current, 'instant')
    follow()
  })
  useLayoutEffect(() => {
    settle()
    const observer = new ResizeObserver(() => settle())
    if (scroller.current) observer.observe(scroller.current)
    return () => observer.disconnect()
  }, [])

  const grasp = ({ pointerType, pointerId, clientY, currentTarget }: PointerEvent) => {
    // Fingers scroll.
    if (pointerType !== 'mouse' || !scroller.current) return
    currentTarget.setPointerCapture(pointerId)
    grip.current = { y: clientY, top: scroller.current.scrollTop }
  }
  const drag = ({ clientY }: PointerEvent) => {
    if (grip.current)
      scroller.current?.scrollTo({ top: grip.current.top + grip.current.y - clientY, behavior: 'instant' })
  }
  /** A drag goes on to the next resting place, a click to the next higher one, and from the highest to the lowest. */
  const letGo = () => {
    const { stops, top } = measure()
    const way = grip.current ? top - grip.current.top : 0
    grip.current = undefined
    if (Math.abs(way) < 4) goTo(stops.findIndex((stop) => stop > top + 8))
    else if (way > 0) goTo(stops.findIndex((stop) => stop > top - DRAG_DISTANCE))
    else goTo(stops.findLastIndex((stop) => stop < top + DRAG_DISTANCE))
  }
  const step = (event: KeyboardEvent) => {
    const by = { ArrowUp: 1, ArrowDown: -1 }[event.key]
    if (!by) return
    event.preventDefault()
    goTo(Math.min(Math.max(rest.current + by, 0), rests.length - 1))
  }

  const [lowest, highest] = [lengthOf(rests[0]!), lengthOf(rests.at(-1)!)]
  return (
    <div className={styles.area} style={{ '--lowest': lowest, '--highest': highest }}>
      <div ref={scroller} className={styles.scroller} data-scroller tabIndex={-1} onScroll={follow}>
        <div className={styles.all}>
          {rests.map((height, i) => (
            <i
              key={height}
              ref={(mark) => void (marks.current[i] = mark)}
              className={styles.rest}
              style={{ '--rest': lengthOf(height) }}
            />
          ))}
          <div ref={picture} className={styles.behind}>
            {behind}
          </div>
          <div ref={sheet} className={classes(styles.sheet, glass && styles.glass, className)}>
            <button
              type="button"
              className={styles.handle}
              aria-label={S.showDetails}
              onPointerDown={grasp}
              onPointerMove={drag}
              onClick={letGo}
              onKeyDown={step}
            />
            {children}
          </div>
        </div>
      </div>
    </div>
  )
}

function lengthOf(height: number | string): string {
  if (typeof height === 'string') return height
  return height <= 1 ? `${height * 100}cqh` : `${height}px`
}
