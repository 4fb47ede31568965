import type { ReactNode } from 'react'
import styles from './filter.module.css'

export function FilterSection({
  title,
  value,
  children,
}: {
  title: string
  value?: string
  children: ReactNode
}) {
  return (
    <section className={styles.section}>
      <header className={styles.head}>
        <h2>{title}</h2>
        {value && <span>{value}</span>}
      </header>
      {children}
    </section>
  )
}
