import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { latinDigits } from '@/common/tools/latinDigits'
import { S } from '@/messages/S'
import { classes } from '../classes'
import { Icon } from '../Icon'
import styles from './QuantityStepper.module.css'

interface CountProps {
  value: number
  onChange: (value: number) => void
  min?: number
  max?: number | undefined
  /** What is counted, for screen readers. */
  label: string
  disabled?: boolean | undefined
}

interface QuantityStepperProps extends CountProps {
  size?: 's' | 'm'
}

export const QuantityStepper = observer(function QuantityStepper({
  size = 'm',
  ...count
}: QuantityStepperProps) {
  const { value, onChange, min = 1, max = Infinity, label, disabled } = count
  return (
    <fieldset className={classes(styles.stepper, styles[size])} aria-label={label} disabled={disabled}>
      <button
        type="button"
        aria-label={S.oneLess}
        disabled={value <= min}
        onClick={() => onChange(value - 1)}
      >
        <Icon name="minus" size={size === 's' ? 16 : 18} />
      </button>
      <Count {...count} />
      <button
        type="button"
        aria-label={S.oneMore}
        disabled={value >= max}
        onClick={() => onChange(value + 1)}
      >
        <Icon name="plus" size={size === 's' ? 16 : 18} />
      </button>
    </fieldset>
  )
})

/** The number, which can be typed, too. It counts when the field is left. */
const Count = observer(function Count({ value, onChange, min = 1, max = Infinity }: CountProps) {
  const [typed, setTyped] = useState<string>()
  const leave = () => {
    const wanted = Math.min(Math.max(Number(typed), min), max)
    if (typed && wanted !== value) onChange(wanted)
    setTyped(undefined)
  }
  return (
    <input
      inputMode="numeric"
      enterKeyHint="done"
      maxLength={3}
      aria-label={S.selectTheQuantity}
      value={typed ?? value}
      onFocus={({ target }) => target.select()}
      onChange={({ target }) => setTyped(latinDigits(target.value).replaceAll(/\D/g, ''))}
      onBlur={leave}
      onKeyDown={({ key, currentTarget }) => {
        if (key === 'Enter') currentTarget.blur()
      }}
    />
  )
})
