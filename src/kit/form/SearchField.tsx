import { observer } from 'mobx-react-lite'
import type { ComponentProps } from 'react'
import { S } from '@/messages/S'
import { Icon } from '../Icon'
import { keepKeyboard } from './keepKeyboard'
import styles from './SearchField.module.css'

interface SearchFieldProps extends Omit<ComponentProps<'input'>, 'value' | 'onChange' | 'onSubmit'> {
  value: string
  onChange: (value: string) => void
  /** The keyboard's search key. */
  onSearch?: (value: string) => void
}

export const SearchField = observer(function SearchField({
  value,
  onChange,
  onSearch,
  placeholder = S.search,
  ...rest
}: SearchFieldProps) {
  return (
    <form
      className={styles.field}
      onSubmit={(event) => {
        event.preventDefault()
        onSearch?.(value)
      }}
    >
      <Icon name="search" size={20} className={styles.icon} />
      <input
        type="search"
        enterKeyHint="search"
        autoComplete="off"
        aria-label={placeholder}
        {...rest}
        placeholder={placeholder}
        value={value}
        onChange={(event) => onChange(event.target.value)}
      />
      {value !== '' && (
        <button type="button" aria-label={S.clear} onMouseDown={keepKeyboard} onClick={() => onChange('')}>
          <Icon name="x_circle" size={18} />
        </button>
      )}
    </form>
  )
})
