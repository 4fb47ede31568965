import type { ReactNode } from 'react'
import styles from './Checkbox.module.css'
import { classes } from './classes'

interface CheckboxProps {
  checked: boolean
  onChange: (checked: boolean) => void
  /** What is ticked; links in it keep working. */
  children?: ReactNode
  disabled?: boolean
  /** A round mark, for one choice out of several. */
  radioOf?: string
  className?: string | undefined
}

export function Checkbox({ checked, onChange, children, disabled, radioOf, className }: CheckboxProps) {
  return (
    <label className={classes(styles.line, disabled && styles.disabled, className)}>
      <input
        type={radioOf === undefined ? 'checkbox' : 'radio'}
        name={radioOf}
        className={styles.mark}
        checked={checked}
        disabled={disabled}
        onChange={(event) => onChange(event.target.checked)}
      />
      {children !== undefined && <span className={styles.text}>{children}</span>}
    </label>
  )
}
