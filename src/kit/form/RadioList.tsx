import { useId, type KeyboardEvent, type ReactNode } from 'react'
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
  /** Closes the list after a choice, be it the same again. The arrow keys only lead through it, until Enter chooses. */
  onClose?: () => void
}

export function RadioList<T extends string>({ options, value, onChange, label, onClose }: RadioListProps<T>) {
  const name = useId()
  return (
    // oxlint-disable-next-line jsx-a11y/interactive-supports-focus -- its options have the focus
    <div
      role="radiogroup"
      aria-label={label}
      onKeyDown={onClose && leadOn}
      onClick={({ target }) => target instanceof HTMLInputElement && onClose?.()}
    >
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

function leadOn(event: KeyboardEvent<HTMLElement>) {
  const options = [...event.currentTarget.querySelectorAll('input')]
  const place = options.findIndex((option) => option === event.target)
  if (event.key === 'Enter') options[place]?.click()
  const way = Number(event.key === 'ArrowDown') - Number(event.key === 'ArrowUp')
  if (way === 0 && !event.key.startsWith('Arrow')) return
  event.preventDefault()
  options.at((place + way) % options.length)?.focus()
}
