import { useLayoutEffect, useRef, useState, type ReactElement } from 'react'
import { chooseColumns } from './chooseColumns'
import styles from './LongList.module.css'

interface MasonryProps {
  /** The least width of a column, in pixels. */
  itemWidth: number
  children: readonly ReactElement[]
}

/** Columns of items with different heights. Each new item goes to the shortest column and stays there. */
export function Masonry({ itemWidth, children }: MasonryProps) {
  const frame = useRef<HTMLDivElement>(null)
  const [columnCount, setColumnCount] = useState(2)
  const [columnOf, setColumnOf] = useState<ReadonlyMap<string | null, number>>(new Map())

  useLayoutEffect(() => {
    if (!frame.current) return
    const observer = new ResizeObserver(([entry]) => {
      // A hidden page has no width.
      if (!entry?.contentRect.width) return
      const count = Math.max(2, Math.floor(entry.contentRect.width / itemWidth))
      setColumnCount((before) => {
        if (count !== before) setColumnOf(new Map())
        return count
      })
    })
    observer.observe(frame.current)
    return () => observer.disconnect()
  }, [itemWidth])

  // In a layout effect, so that new items never show in a wrong column.
  useLayoutEffect(() => {
    const added = children.filter(({ key }) => !columnOf.has(key))
    if (!frame.current || added.length === 0) return
    const heights = [...frame.current.children].map((column) => {
      const last = column.lastElementChild
      return last instanceof HTMLElement ? last.offsetTop + last.offsetHeight : 0
    })
    const chosen = chooseColumns(heights, children.length - added.length, added.length)
    setColumnOf(new Map([...columnOf, ...added.map(({ key }, i) => [key, chosen[i] ?? 0] as const)]))
  }, [children, columnOf, columnCount])

  return (
    <div ref={frame} role="presentation" className={styles.columns}>
      {Array.from({ length: columnCount }, (_, column) => (
        <div key={column} role="presentation">
          {children.filter(({ key }) => columnOf.get(key) === column)}
        </div>
      ))}
    </div>
  )
}
