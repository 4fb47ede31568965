import { useId, type ReactNode } from 'react'
import { Checkbox } from './Checkbox'
import styles from './RadioList.module.css'

export interface Option<T extends string> {
  value: T
  label: ReactNode
  /** A second line: what it costs, how long it takes. */
  note?: ReactNode
  /** At the far end: a price, a logo. */
  end?: ReactNode
}

interface RadioListProps<T extends string> {
  options: readonly Option<T>[]
  value: T | undefined
  onChange: (value: T) => void
  /** What is chosen here, for screen readers. */
  label: string
}

export function RadioList<T extends string>({ options, value, onChange, label }: RadioListProps<T>) {
  const name = useId()
  return (
    <div role="radiogroup" aria-label={label}>
      {options.map((option) => (
        <Checkbox
          key={option.value}
          radioOf={name}
          checked={option.value === value}
          onChange={() => onChange(option.value)}
          className={styles.option}
        >
          <span className={styles.row}>
            <span className={styles.texts}>
              {option.label}
              {option.note !== undefined && <span className={styles.note}>{option.note}</span>}
            </span>
            {option.end}
          </span>
        </Checkbox>
      ))}
    </div>
  )
}
