import { useEffect, useRef, type ReactNode, type RefObject } from 'react'
import { classes } from '../classes'
import { AppBar } from './AppBar'
import { usePageShown } from './PageShown'
import styles from './PictureBar.module.css'

interface PictureBarProps {
  title: string
  /** Stands at the end of the picture. Once it has scrolled past, the bar gets a background. */
  edge: RefObject<HTMLElement | null>
  /** Holds the page's `PageHeading`. Once that has scrolled past, the bar shows the title. */
  heading: RefObject<HTMLElement | null>
  /** The picture stands below the bar, not behind it. */
  isBelow?: boolean
  /** `IconButton`s that look "floating". */
  end?: ReactNode
}

/** The bar of a page that begins with a picture: at first only its buttons lie on it. */
export function PictureBar({ title, edge, heading, isBelow = false, end }: PictureBarProps) {
  const bar = useRef<HTMLDivElement>(null)
  const isShown = usePageShown()

  useEffect(() => {
    if (!isShown) return
    const height = bar.current?.offsetHeight ?? 0
    const observer = new IntersectionObserver(
      (entries) => {
        for (const { target, isIntersecting, boundingClientRect } of entries) {
          const isAbove = !isIntersecting && boundingClientRect.top < height
          bar.current?.toggleAttribute(target === heading.current ? 'data-named' : 'data-solid', isAbove)
        }
      },
      { rootMargin: `-${height}px 0px 0px` },
    )
    if (edge.current) observer.observe(edge.current)
    if (heading.current) observer.observe(heading.current)
    return () => observer.disconnect()
  }, [edge, heading, isShown])

  return (
    <div ref={bar} className={classes(styles.bar, isBelow && styles.below)}>
      <AppBar
        transparent={!isBelow}
        middle={title && <span className={styles.title}>{title}</span>}
        end={end}
      />
    </div>
  )
}
