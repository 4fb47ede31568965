import type { ReactNode } from 'react'
import { classes } from '../classes'
import styles from './Checkbox.module.css'

interface CheckboxProps {
  checked: boolean
  onChange: (checked: boolean) => void
  /** What is ticked; links in it keep working. */
  children: ReactNode
  name?: string | undefined
  /** A round mark, for one choice out of several. */
  radioOf?: string
  /** Why it has to be ticked. */
  error?: string | undefined
  className?: string | undefined
}

export function Checkbox({ checked, onChange, children, name, radioOf, error, className }: CheckboxProps) {
  return (
    <label className={classes(styles.line, className)}>
      <input
        type={radioOf === undefined ? 'checkbox' : 'radio'}
        name={radioOf ?? name}
        className={styles.mark}
        checked={checked}
        aria-invalid={error !== undefined || undefined}
        onChange={(event) => onChange(event.target.checked)}
      />
      <span className={styles.text}>{children}</span>
      {error !== undefined && <span className={styles.error}>{error}</span>}
    </label>
  )
}
