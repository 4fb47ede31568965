import { classes } from './classes'
import styles from './Price.module.css'

interface PriceProps {
  /** What is paid, as text with its currency. */
  price: string
  /** What it cost before; struck out. */
  regular?: string | undefined
  size?: 's' | 'm' | 'l'
  className?: string | undefined
}

export function Price({ price, regular, size = 'm', className }: PriceProps) {
  const onSale = regular !== undefined && regular !== price
  return (
    <span className={classes(styles.prices, styles[size], className)} data-clear>
      <span className={classes(styles.price, onSale && styles.sale)}>{price}</span>
      {onSale && <del className={styles.regular}>{regular}</del>}
    </span>
  )
}
