import { observer } from 'mobx-react-lite'
import { useId, useState, type ChangeEvent, type ComponentProps, type KeyboardEvent } from 'react'
import { latinDigits } from '@/common/tools/latinDigits'
import { S } from '@/messages/S'
import { classes } from '../classes'
import type { IconName } from '../featherIcons'
import { Icon } from '../Icon'
import { autofillTraits } from './autofillTraits'
import { keepKeyboard } from './keepKeyboard'
import styles from './TextField.module.css'

type InputProps = Omit<ComponentProps<'input'>, 'value' | 'onChange' | 'size'>

interface TextFieldProps extends InputProps {
  label: string
  /** An example, which shows once the shopper has come to the empty field. */
  placeholder?: string
  value: string | undefined
  onChange: (value: string) => void
  icon?: IconName | undefined
  /** What is wrong with the entry. */
  error?: string | undefined
  /** Offers a cross that empties the field. */
  showCancelIcon?: boolean
  /** As many lines as the text needs, from this number on. */
  lines?: number
}

/**
 * A field of a form. Its `autoComplete` tells phones what to fill in, and brings the keyboard that fits. A password has
 * an eye that shows it. The keyboard's action key leads to the form's next field, and sends the form from the last one.
 */
export const TextField = observer(function TextField({
  label,
  value = '',
  onChange,
  icon,
  error,
  showCancelIcon,
  lines,
  placeholder = ' ',
  autoComplete,
  type = autofillTraits(autoComplete).type ?? 'text',
  className,
  onFocus,
  onKeyDown,
  ...rest
}: TextFieldProps) {
  const id = useId()
  const [hidden, setHidden] = useState(true)
  const shared = {
    id,
    value,
    placeholder,
    'aria-invalid': error !== undefined || undefined,
    'aria-describedby': error === undefined ? undefined : `${id}-error`,
  }
  const takesNumbers = /numeric|decimal|tel/.test(
    rest.inputMode ?? autofillTraits(autoComplete).inputMode ?? type,
  )
  const change = ({ target }: ChangeEvent<HTMLInputElement | HTMLTextAreaElement>) =>
    onChange(takesNumbers || autoComplete === 'postal-code' ? latinDigits(target.value) : target.value)
  return (
    <div className={classes(error !== undefined && styles.wrong, className)}>
      <div className={styles.box}>
        {icon && <Icon name={icon} size={20} className={styles.icon} />}
        <div className={styles.entry}>
          {lines === undefined ? (
            <input
              {...autofillTraits(autoComplete)}
              {...rest}
              {...shared}
              autoComplete={autoComplete}
              type={type === 'password' && !hidden ? 'text' : type}
              onChange={change}
              onFocus={(event) => {
                event.target.enterKeyHint = nextField(event.target) ? 'next' : 'done'
                onFocus?.(event)
              }}
              onKeyDown={(event) => {
                onKeyDown?.(event)
                goToNextField(event)
              }}
            />
          ) : (
            <textarea
              {...shared}
              rows={lines}
              style={{ '--lines': lines }}
              onChange={change}
              disabled={rest.disabled}
              maxLength={rest.maxLength}
              name={rest.name}
            />
          )}
          <label htmlFor={id}>{label}</label>
        </div>
        {showCancelIcon && value !== '' ? (
          <button
            type="button"
            className={styles.button}
            aria-label={S.clear}
            onMouseDown={keepKeyboard}
            onClick={() => onChange('')}
          >
            <Icon name="x_circle" size={18} />
          </button>
        ) : (
          type === 'password' && (
            <button
              type="button"
              className={styles.button}
              aria-label={S.showPassword}
              aria-pressed={!hidden}
              onMouseDown={keepKeyboard}
              onClick={() => setHidden(!hidden)}
            >
              <Icon name={hidden ? 'eye_off' : 'eye'} size={20} />
            </button>
          )
        )}
      </div>
      {error !== undefined && (
        <p id={`${id}-error`} className={styles.error}>
          {error}
        </p>
      )}
    </div>
  )
})

function nextField(field: HTMLInputElement): HTMLElement | undefined {
  const fields = [...(field.form?.querySelectorAll<HTMLElement>('input, textarea') ?? [])]
  return fields
    .slice(fields.indexOf(field) + 1)
    .find((other) => other.matches(':not(:disabled, [type="checkbox"], [type="radio"], [type="hidden"])'))
}

function goToNextField(event: KeyboardEvent<HTMLInputElement>) {
  if (event.key !== 'Enter' || event.nativeEvent.isComposing) return
  const next = nextField(event.currentTarget)
  if (!next) return
  event.preventDefault()
  next.focus()
}
