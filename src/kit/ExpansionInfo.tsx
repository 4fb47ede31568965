import { useState, type MouseEvent, type ReactNode } from 'react'
import styles from './ExpansionInfo.module.css'
import { Icon } from './Icon'

interface ExpansionInfoProps {
  title: ReactNode
  /** Whether it starts open; with `onToggle`, whether it is. */
  expand?: boolean
  /** A tap on the title asks for it, in place of opening and closing by itself. */
  onToggle?: () => void
  children: ReactNode
}

/** A section of a page that opens and closes at its title. */
export function ExpansionInfo({ title, expand = false, onToggle, children }: ExpansionInfoProps) {
  // What starts closed is drawn when it first opens: it may be long, and hold sections of its own.
  const [isDrawn, setDrawn] = useState(expand)
  if (expand && !isDrawn) setDrawn(true)
  const toggle = (event: MouseEvent) => {
    setDrawn(true)
    if (!onToggle) return
    event.preventDefault()
    onToggle()
  }
  return (
    <details className={styles.section} open={expand}>
      <summary className={styles.title} onClick={toggle}>
        <span className={styles.text}>{title}</span>
        <Icon name="chevron_down" size={20} className={styles.arrow} />
      </summary>
      <div className={styles.body}>{isDrawn && children}</div>
    </details>
  )
}
