import { createContext, useContext, useEffect, useRef, type ReactNode } from 'react'
import { classes } from '../classes'
import { AppBar } from './AppBar'
import { HasFoot } from './HasFoot'
import { hideWhileScrolling } from './hideWhileScrolling'
import { InPage } from './InPage'
import { keepClear } from './keepClear'
import styles from './Page.module.css'
import { usePageShown } from './PageShown'
import { PullToRefresh } from './PullToRefresh'

interface PageProps {
  /** Shows an app bar with this title and the arrow back. */
  title?: ReactNode
  /** In place of `title`: an `AppBar` of one's own, or any other head. */
  bar?: ReactNode
  /** The bar scrolls away with the content. */
  barScrolls?: boolean
  /** Stays at the bottom: what leads on from here. */
  footer?: ReactNode
  /** Floats in the corner, above the footer. The content ends above it, so it never hides the last button. */
  corner?: ReactNode
  /** A quiet ground for pages that are made of cards. */
  grey?: boolean
  /** Lets what lies behind the page show through. */
  clear?: boolean
  /** Room beside the content. Lists that reach the edges go without. */
  padded?: boolean
  /** Forms and texts keep a readable width on large screens. */
  narrow?: boolean
  /** The content scrolls by itself, as a `SlidingSheet` does. */
  ownScroller?: boolean
  /** Pulling down at the top runs this. */
  onRefresh?: () => Promise<unknown>
  children: ReactNode
}

/** What a tab adds to the corner of its page. */
export const PageCorner = createContext<ReactNode>(undefined)

/** A whole page: the bar stays, the content scrolls, the footer stays. */
export function Page({
  title,
  bar,
  barScrolls,
  footer,
  corner,
  grey,
  clear,
  padded,
  narrow,
  ownScroller,
  onRefresh,
  children,
}: PageProps) {
  const tabCorner = useContext(PageCorner)
  const hasCorner = corner !== undefined || tabCorner !== undefined
  const page = useRef<HTMLDivElement>(null)
  const top = useRef<HTMLDivElement>(null)
  const isShown = usePageShown()
  const hasFoot = useContext(HasFoot) || footer !== undefined

  // The bar parts from the content only while something is hidden beneath it.
  useEffect(() => {
    if (!top.current || !isShown) return
    const observer = new IntersectionObserver(([entry]) => {
      page.current?.toggleAttribute('data-scrolled', entry?.isIntersecting === false)
    })
    observer.observe(top.current)
    return () => observer.disconnect()
  }, [isShown])

  const inner = (
    <InPage value={title === '' ? 'nameless' : 'named'}>
      <PageCorner value={undefined}>{children}</PageCorner>
    </InPage>
  )
  const content = (
    <div
      className={classes(
        styles.content,
        padded && styles.padded,
        narrow && styles.narrow,
        hasCorner && styles.roomy,
      )}
    >
      {inner}
    </div>
  )
  const head = bar ?? (title !== undefined && <AppBar title={title} />)
  const floating = hasCorner && (
    <Corner>
      {corner}
      {tabCorner}
    </Corner>
  )
  return (
    <HasFoot value={hasFoot}>
      <div
        ref={page}
        className={classes(styles.page, grey && styles.grey, clear && styles.clear, narrow && styles.column)}
      >
        {barScrolls ? <div className={styles.statusBar} /> : head}
        {ownScroller ? (
          <>
            {inner}
            {floating}
          </>
        ) : (
          <div className={styles.scroller} data-scroller tabIndex={-1}>
            <div ref={top} className={styles.top} />
            {barScrolls && head}
            {onRefresh ? <PullToRefresh onRefresh={onRefresh}>{content}</PullToRefresh> : content}
            {floating}
          </div>
        )}
        {footer !== undefined && (
          <footer className={styles.footer} data-foot>
            <div className={classes(narrow && styles.narrow)}>{footer}</div>
          </footer>
        )}
      </div>
    </HasFoot>
  )
}

function Corner({ children }: { children: ReactNode }) {
  const corner = useRef<HTMLDivElement>(null)
  const isShown = usePageShown()
  useEffect(() => {
    if (!isShown || !corner.current) return
    const stops = [keepClear(corner.current), hideWhileScrolling(corner.current)]
    return () => stops.forEach((stop) => stop())
  }, [isShown])
  return (
    <div ref={corner} className={styles.corner} data-corner>
      {children}
    </div>
  )
}
