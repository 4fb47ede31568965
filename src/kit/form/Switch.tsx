import type { ComponentProps } from 'react'
import { classes } from '../classes'
import styles from './Switch.module.css'

interface SwitchProps extends Omit<ComponentProps<'input'>, 'onChange' | 'type' | 'checked'> {
  checked: boolean
  onChange: (checked: boolean) => void
}

export function Switch({ onChange, className, ...rest }: SwitchProps) {
  return (
    <input
      {...rest}
      type="checkbox"
      role="switch"
      aria-checked={rest.checked}
      className={classes(styles.switch, className)}
      onChange={(event) => onChange(event.target.checked)}
    />
  )
}
