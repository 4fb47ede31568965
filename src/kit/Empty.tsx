import { useContext, type ReactNode } from 'react'
import styles from './Empty.module.css'
import type { IconName } from './featherIcons'
import { Icon } from './Icon'
import { InPage } from './page/InPage'
import { PageHeading } from './page/PageHeading'

interface EmptyProps {
  icon?: IconName
  title: ReactNode
  text?: ReactNode
  /** The `Button` that leads on. */
  action?: ReactNode
  /** Screen readers say it at once. */
  isAlert?: boolean
}

/** What a list shows when it has nothing to show. */
export function Empty({ icon = 'inbox', title, text, action, isAlert }: EmptyProps) {
  const isName = useContext(InPage) === 'nameless'
  return (
    // The name of a page is said anyway.
    <div className={styles.empty} role={isAlert && !isName ? 'alert' : undefined}>
      <div className={styles.icon}>
        <Icon name={icon} size={36} />
      </div>
      {isName ? (
        <PageHeading className={styles.title}>{title}</PageHeading>
      ) : (
        <h2 className={styles.title}>{title}</h2>
      )}
      {text !== undefined && <p className={styles.text}>{text}</p>}
      {action !== undefined && <div className={styles.action}>{action}</div>}
    </div>
  )
}
