import type { ComponentProps } from 'react'
import { Badge } from './Badge'
import { classes } from './classes'
import type { IconName } from './featherIcons'
import { Icon } from './Icon'
import styles from './IconButton.module.css'

interface IconButtonProps extends Omit<ComponentProps<'button'>, 'children'> {
  icon: IconName
  /** What a screen reader says. */
  label: string
  /** "floating" lies on a picture. */
  look?: 'plain' | 'soft' | 'floating'
  size?: number
  filled?: boolean
  /** A number to show at the corner; nothing for 0. */
  badge?: number | undefined
}

export function IconButton({
  icon,
  label,
  look = 'plain',
  size = 22,
  filled,
  badge,
  className,
  ...rest
}: IconButtonProps) {
  return (
    <button
      type="button"
      aria-label={badge ? `${label}, ${badge}` : label}
      {...rest}
      className={classes(styles.button, styles[look], className)}
    >
      <span className={styles.face}>
        <Icon name={icon} size={size} filled={filled ?? false} />
        {badge !== undefined && <Badge count={badge} className={styles.badge} />}
      </span>
    </button>
  )
}
