import { classes } from '../classes'
import { Icon } from '../Icon'
import styles from './SideArrow.module.css'

interface SideArrowProps {
  side: 'before' | 'after'
  onClick: () => void
}

/** Moves a row on for those who have a mouse. It shows while the mouse is over the element that holds it. */
export function SideArrow({ side, onClick }: SideArrowProps) {
  return (
    <button
      type="button"
      tabIndex={-1}
      aria-hidden="true"
      className={classes(styles.arrow, styles[side])}
      onClick={onClick}
    >
      <Icon name={side === 'before' ? 'chevron_left' : 'chevron_right'} />
    </button>
  )
}
