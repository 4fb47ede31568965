import type { ComponentProps } from 'react'
import styles from './Button.module.css'
import { classes } from './classes'
import type { IconName } from './featherIcons'
import { Icon } from './Icon'
import { Ring } from './Spinner'

interface ButtonProps extends ComponentProps<'button'> {
  /** One "primary" a page: what the shopper came to do. */
  look?: 'primary' | 'soft' | 'outline' | 'plain'
  size?: 's' | 'm' | 'l'
  /** For what can't be undone. */
  danger?: boolean
  icon?: IconName | undefined
  endIcon?: IconName | undefined
  /** Fills the width it is given. */
  wide?: boolean
  /** Shows that its work runs; it takes no taps until then. */
  busy?: boolean | undefined
}

export function Button({
  look = 'primary',
  size = 'm',
  danger,
  icon,
  endIcon,
  wide,
  busy,
  className,
  children,
  onClick,
  type = 'button',
  ...rest
}: ButtonProps) {
  const iconSize = size === 's' ? 16 : 20
  return (
    <button
      {...rest}
      type={busy ? 'button' : type}
      onClick={busy ? undefined : onClick}
      aria-busy={busy || undefined}
      aria-disabled={busy || undefined}
      className={classes(
        styles.button,
        styles[look],
        styles[size],
        danger && styles.danger,
        wide && styles.wide,
        className,
      )}
    >
      <span className={styles.content}>
        {icon && <Icon name={icon} size={iconSize} />}
        <span className={styles.text}>{children}</span>
        {endIcon && <Icon name={endIcon} size={iconSize} />}
      </span>
      {busy && <Ring className={styles.ring} />}
    </button>
  )
}
