import type { ReactNode } from 'react'
import styles from './SearchHead.module.css'

interface SearchHeadProps {
  title: string
  input: ReactNode
  /** Below the field. */
  children: ReactNode
}

/** The head of the search tab. Its large title makes room while somebody types. */
export function SearchHead({ title, input, children }: SearchHeadProps) {
  return (
    <header className={styles.head}>
      <div className={styles.inner}>
        <div className={styles.fold}>
          <h1>{title}</h1>
        </div>
        {input}
      </div>
      {children}
    </header>
  )
}
