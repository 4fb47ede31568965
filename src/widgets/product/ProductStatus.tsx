import { observer } from 'mobx-react-lite'
import { advancedSettings } from '@/common/config'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { classes } from '@/kit/classes'
import { Stars } from '@/kit/Stars'
import { SaleBar } from '@/widgets/product/SaleBar'
import styles from './ProductStatus.module.css'

interface ProductStatusProps {
  product: Product
  showProgressBar?: boolean | undefined
}

/**
 * The lines below the price on a card: the sale bar, or else the stock (setting `showStockStatus`) and the rating
 * (setting `EnableRating`).
 */
export const ProductStatus = observer(function ProductStatus({
  product,
  showProgressBar,
}: ProductStatusProps) {
  if (showProgressBar) return <SaleBar product={product} className={styles.bar} />
  const { averageRating, ratingCount } = product
  const hasStars = ratingCount > 0 || !advancedSettings.hideEmptyProductListRating
  return (
    <>
      {advancedSettings.showStockStatus && <StockLine product={product} />}
      {advancedSettings.EnableRating && hasStars && (
        <Stars rating={averageRating} size={12} label={ratingCount > 0 ? `(${ratingCount})` : undefined} />
      )}
    </>
  )
})

const StockLine = observer(function StockLine({ product: { backOrdered, inStock } }: { product: Product }) {
  if (backOrdered) return <p className={classes(styles.stock, styles.late)}>{S.backOrder}</p>
  return (
    <p className={classes(styles.stock, inStock ? styles.there : styles.gone)}>
      {inStock ? S.inStock : S.outOfStock}
    </p>
  )
})
