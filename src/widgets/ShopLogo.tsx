import { shopLogo, shopName } from '@/common/config'
import { classes } from '@/kit/classes'
import styles from './ShopLogo.module.css'

interface ShopLogoProps {
  /** Another picture than the shop's usual one. */
  image?: string | undefined
  className?: string | undefined
}

/** The shop's sign: its picture, or its name where there is none. */
export function ShopLogo({ image, className }: ShopLogoProps) {
  const picture = image || shopLogo
  if (picture) return <img className={classes(styles.picture, className)} src={picture} alt={shopName} />
  return <strong className={classes(styles.name, className)}>{shopName}</strong>
}
