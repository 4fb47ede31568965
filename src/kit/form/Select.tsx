import { useDeferredValue, useEffect, useId, useRef, useState } from 'react'
import { S } from '@/messages/S'
import { classes } from '../classes'
import { Empty } from '../Empty'
import { Icon } from '../Icon'
import { Sheet } from '../overlays/Sheet'
import { Skeleton } from '../Skeleton'
import { RadioList, type Option } from './RadioList'
import { SearchField } from './SearchField'
import styles from './Select.module.css'
import fieldStyles from './TextField.module.css'

/** From this number on, the shopper can search the list. */
const MIN_OPTIONS_FOR_SEARCH = 12

type TextOption<T extends string> = Option<T> & {
  label: string
  /** What the field shows of it, where there is little room. */
  short?: string
}

interface ChoiceProps<T extends string> {
  label: string
  options: readonly TextOption<T>[]
  value: T | undefined
  onChange: (value: T) => void
}

interface SelectProps<T extends string> extends ChoiceProps<T> {
  error?: string | undefined
  disabled?: boolean
  /** Brings the options that are still missing, once the shopper wants to see them. */
  onOpen?: () => Promise<void>
  /** What the browser may fill in: "country". */
  autoComplete?: string
  name?: string
}

/** A field whose value is chosen from a list; the list rises in a sheet. */
export function Select<T extends string>({
  error,
  disabled,
  onOpen,
  autoComplete,
  name,
  ...choice
}: SelectProps<T>) {
  const { label, options, value } = choice
  const id = useId()
  const [open, setOpen] = useState(false)
  const [isWaiting, setWaiting] = useState(false)
  const show = () => {
    setOpen(true)
    if (!onOpen) return
    setWaiting(true)
    void onOpen().finally(() => setWaiting(false))
  }
  const chosen = options.find((option) => option.value === value)
  return (
    <div className={classes(styles.field, error !== undefined && fieldStyles.wrong)}>
      {autoComplete && <Autofill {...choice} autoComplete={autoComplete} name={name} />}
      <button
        type="button"
        className={classes(fieldStyles.box, styles.box)}
        disabled={disabled}
        aria-haspopup="dialog"
        aria-describedby={error === undefined ? undefined : id}
        data-invalid={error !== undefined || undefined}
        onClick={show}
      >
        <span className={styles.texts}>
          <span className={classes(styles.label, chosen && styles.raised)}>{label}</span>
          {chosen && <span className={styles.value}>{chosen.short ?? chosen.label}</span>}
        </span>
        <Icon name="chevron_down" size={20} className={styles.arrow} />
      </button>
      {error !== undefined && (
        <p id={id} className={fieldStyles.error}>
          {error}
        </p>
      )}
      <Sheet open={open} onClose={() => setOpen(false)} title={label}>
        <Choices {...choice} onClose={() => setOpen(false)} />
        {isWaiting && (
          <div className={styles.waiting}>
            {Array.from({ length: 8 }, (_, index) => (
              <Skeleton key={index} height={18} />
            ))}
          </div>
        )}
      </Sheet>
    </div>
  )
}

/** Browsers fill in only what they know: out of sight stands a list of their own. */
function Autofill<T extends string>({
  label,
  options,
  value,
  onChange,
  autoComplete,
  name,
}: ChoiceProps<T> & { autoComplete: string; name: string | undefined }) {
  return (
    <select
      className={styles.autofill}
      tabIndex={-1}
      aria-hidden="true"
      autoComplete={autoComplete}
      name={name}
      value={value ?? ''}
      onChange={({ target }) => {
        const filled = options.find((option) => option.value === target.value)
        if (filled) onChange(filled.value)
      }}
    >
      <option value="">{label}</option>
      {options.map((option) => (
        <option key={option.value} value={option.value}>
          {option.label}
        </option>
      ))}
    </select>
  )
}

function Choices<T extends string>({ options, ...choice }: ChoiceProps<T> & { onClose: () => void }) {
  const list = useRef<HTMLDivElement>(null)
  const [search, setSearch] = useState('')
  const wanted = plain(search.trim())
  const found = options.filter((option) => plain(option.label).includes(wanted))
  const isLong = options.length >= MIN_OPTIONS_FOR_SEARCH
  // A long list is rendered after the sheet has begun to open, so that the tap is answered at once.
  const shown = useDeferredValue(found, isLong ? [] : found)
  const isWhole = shown.length === options.length
  // Scrolls to the chosen option.
  useEffect(() => {
    if (isWhole) list.current?.querySelector(':checked')?.scrollIntoView({ block: 'nearest' })
  }, [isWhole])
  return (
    <div ref={list} className={classes(isLong && styles.many)}>
      {isLong && (
        <div className={styles.search}>
          <SearchField value={search} onChange={setSearch} />
        </div>
      )}
      <RadioList {...choice} options={shown} />
      {found.length === 0 && <Empty icon="search" title={S.noResultFound} />}
    </div>
  )
}

/** Without accents, so that "osterreich" finds "Österreich". */
function plain(text: string) {
  return text
    .normalize('NFD')
    .replaceAll(/\p{Diacritic}/gu, '')
    .toLocaleLowerCase()
}
