import type { ReactNode } from 'react'
import styles from './ExpansionInfo.module.css'
import { Icon } from './Icon'

interface ExpansionInfoProps {
  title: ReactNode
  /** Whether it starts open. */
  expand?: boolean
  children: ReactNode
}

/** A section of a page that opens and closes at its title. */
export function ExpansionInfo({ title, expand = false, children }: ExpansionInfoProps) {
  return (
    <details className={styles.section} open={expand}>
      <summary className={styles.title}>
        <span>{title}</span>
        <Icon name="chevron_down" size={20} className={styles.arrow} />
      </summary>
      <div className={styles.body}>{children}</div>
    </details>
  )
}
