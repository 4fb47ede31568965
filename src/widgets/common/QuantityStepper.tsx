import { classes } from './classes'
import { Icon } from './Icon'
import styles from './QuantityStepper.module.css'

interface QuantityStepperProps {
  value: number
  onChange: (value: number) => void
  min?: number
  max?: number | undefined
  /** What is counted, for screen readers. */
  label: string
  size?: 's' | 'm'
  disabled?: boolean
}

export function QuantityStepper({
  value,
  onChange,
  min = 1,
  max = Infinity,
  label,
  size = 'm',
  disabled,
}: QuantityStepperProps) {
  return (
    <fieldset className={classes(styles.stepper, styles[size])} aria-label={label}>
      <button
        type="button"
        aria-label="−"
        disabled={disabled || value <= min}
        onClick={() => onChange(value - 1)}
      >
        <Icon name="minus" size={size === 's' ? 16 : 18} />
      </button>
      <output>{value}</output>
      <button
        type="button"
        aria-label="+"
        disabled={disabled || value >= max}
        onClick={() => onChange(value + 1)}
      >
        <Icon name="plus" size={size === 's' ? 16 : 18} />
      </button>
    </fieldset>
  )
}
