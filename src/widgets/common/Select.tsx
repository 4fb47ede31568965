import { useState } from 'react'
import { classes } from './classes'
import fieldStyles from './TextField.module.css'
import { Icon } from './Icon'
import { RadioList, type Option } from './RadioList'
import styles from './Select.module.css'
import { Sheet } from './Sheet'
import { TextField } from './TextField'

/** From this number on, the shopper can search the list. */
const MANY = 12

interface SelectProps<T extends string> {
  label: string
  options: readonly (Option<T> & { label: string })[]
  value: T | undefined
  onChange: (value: T) => void
  error?: string | undefined
  disabled?: boolean
  /** The words in the search field of a long list. */
  searchLabel?: string
}

/** A field whose value is chosen from a list; the list rises in a sheet. */
export function Select<T extends string>({
  label,
  options,
  value,
  onChange,
  error,
  disabled,
  searchLabel = '',
}: SelectProps<T>) {
  const [open, setOpen] = useState(false)
  const [search, setSearch] = useState('')
  const chosen = options.find((option) => option.value === value)
  const wanted = search.trim().toLocaleLowerCase()
  const found = wanted
    ? options.filter((option) => option.label.toLocaleLowerCase().includes(wanted))
    : options
  return (
    <div className={classes(error !== undefined && fieldStyles.wrong)}>
      <button
        type="button"
        className={classes(fieldStyles.box, styles.box)}
        disabled={disabled}
        aria-haspopup="dialog"
        onClick={() => {
          setSearch('')
          setOpen(true)
        }}
      >
        <span className={styles.texts}>
          <span className={classes(styles.label, chosen && styles.raised)}>{label}</span>
          {chosen && <span className={styles.value}>{chosen.label}</span>}
        </span>
        <Icon name="chevron_down" size={20} className={styles.arrow} />
      </button>
      {error !== undefined && <p className={fieldStyles.note}>{error}</p>}
      <Sheet open={open} onClose={() => setOpen(false)} title={label}>
        {options.length >= MANY && (
          <div className={styles.search}>
            <TextField
              label={searchLabel}
              icon="search"
              type="search"
              value={search}
              onChange={setSearch}
              showCancelIcon
            />
          </div>
        )}
        <RadioList
          label={label}
          options={found}
          value={value}
          onChange={(next) => {
            onChange(next)
            setOpen(false)
          }}
        />
      </Sheet>
    </div>
  )
}
