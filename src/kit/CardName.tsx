import styles from './CardName.module.css'
import { classes } from './classes'

interface CardNameProps {
  name: string
  onOpen: () => void
  className?: string | undefined
}

/**
 * The name on a card, on two lines at most. It is a button whose tap area covers the whole card: the nearest ancestor
 * with a CSS `position`. Other buttons of the card need a higher `z-index`.
 */
export function CardName({ name, onOpen, className }: CardNameProps) {
  return (
    <button type="button" className={classes(styles.name, className)} onClick={onOpen}>
      <span data-clear>{name}</span>
    </button>
  )
}
