import { OTPField } from '@base-ui/react/otp-field'
import { useEffect, useId, useRef } from 'react'
import { latinDigits } from '@/common/tools/latinDigits'
import { classes } from '../classes'
import styles from './CodeField.module.css'
import fieldStyles from './TextField.module.css'

interface CodeFieldProps {
  label: string
  value: string
  onChange: (value: string) => void
  /** Called with the last digit, typed or filled in by the phone. */
  onComplete: (code: string) => void
  length?: number
  name?: string
  error?: string | undefined
  /** For a page that has nothing else to fill in: also after an error, when the boxes are empty again. */
  focused?: boolean
}

/** Boxes for the digits of a code that came by SMS. Phones offer it above their keyboard. */
export function CodeField({
  label,
  value,
  onChange,
  onComplete,
  length = 6,
  name,
  error,
  focused,
}: CodeFieldProps) {
  const id = useId()
  const boxes = useRef<HTMLDivElement>(null)
  const isWaiting = focused && value === ''
  useEffect(() => {
    if (isWaiting) boxes.current?.querySelector('input')?.focus({ preventScroll: true })
  }, [isWaiting, error])
  return (
    <div className={classes(error !== undefined && fieldStyles.wrong)}>
      <OTPField.Root
        ref={boxes}
        length={length}
        value={value}
        onValueChange={(next) => onChange(next)}
        validationType="none"
        normalizeValue={(typed) => latinDigits(typed).replaceAll(/\D/g, '')}
        onValueComplete={onComplete}
        name={name}
        aria-label={label}
        aria-describedby={error === undefined ? undefined : id}
        className={styles.boxes}
      >
        {Array.from({ length }, (_, index) => (
          <OTPField.Input
            key={index}
            className={styles.box}
            inputMode="numeric"
            aria-label={`${label} ${index + 1}/${length}`}
            aria-invalid={error !== undefined || undefined}
          />
        ))}
      </OTPField.Root>
      {error !== undefined && (
        <p id={id} role="alert" className={classes(fieldStyles.error, styles.error)}>
          {error}
        </p>
      )}
    </div>
  )
}
