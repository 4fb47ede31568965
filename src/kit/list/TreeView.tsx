import { useState, type ReactNode } from 'react'
import styles from './TreeView.module.css'

/** Rows that open to show the rows below them. */
export function TreeView({ children }: { children: ReactNode }) {
  return <div>{children}</div>
}

interface ParentProps {
  /** The row itself. */
  parent: ReactNode
  /** A button of its own at the end of the row. */
  end?: ReactNode
  /** The next level, if there is one. */
  childList?: ReactNode
  /** Hears of every tap, and whether the row was open. */
  callback?: (open: boolean) => void
}

export function Parent({ parent, end, childList, callback }: ParentProps) {
  const [open, setOpen] = useState(false)
  return (
    <div>
      <div className={styles.head}>
        <button
          type="button"
          className={styles.row}
          aria-expanded={childList === undefined ? undefined : open}
          onClick={() => {
            callback?.(open)
            setOpen(!open)
          }}
        >
          {parent}
        </button>
        {end}
      </div>
      {open && childList}
    </div>
  )
}

export function ChildList({ children }: { children: ReactNode }) {
  return (
    <div ref={reveal} className={styles.children}>
      {children}
    </div>
  )
}

/** Rows that open below the visible part come into it. */
function reveal(list: HTMLElement | null) {
  list?.scrollIntoView({ block: 'nearest', behavior: 'smooth' })
}
