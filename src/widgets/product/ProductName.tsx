import { classes } from '@/kit/classes'
import styles from './ProductName.module.css'

interface ProductNameProps {
  name: string
  onOpen: () => void
  className?: string | undefined
}

/**
 * The name on a card, on two lines at most. It can be pressed on the whole of its card, the nearest view that is
 * positioned; what has a purpose of its own lies above.
 */
export function ProductName({ name, onOpen, className }: ProductNameProps) {
  return (
    <button type="button" className={classes(styles.name, className)} onClick={onOpen}>
      <span>{name}</span>
    </button>
  )
}
