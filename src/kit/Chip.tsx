import type { ReactNode } from 'react'
import styles from './Chip.module.css'
import { classes } from './classes'
import type { IconName } from './featherIcons'
import { Icon } from './Icon'

interface ChipProps {
  children: ReactNode
  selected?: boolean
  icon?: IconName | undefined
  /** Stands where an icon would. */
  before?: ReactNode
  onClick?: () => void
  /** Shows a cross; its tap takes the chip away. */
  onRemove?: () => void
}

/** A choice, a filter or a search word in a row of its kind. */
export function Chip({ children, selected, icon, before, onClick, onRemove }: ChipProps) {
  return (
    <button
      type="button"
      className={classes(styles.chip, selected && styles.selected)}
      aria-pressed={onRemove ? undefined : selected}
      onClick={onRemove ?? onClick}
    >
      {icon && <Icon name={icon} size={16} />}
      {before}
      <span className={styles.text}>{children}</span>
      {onRemove && <Icon name="x" size={14} />}
    </button>
  )
}
