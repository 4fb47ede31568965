import type { Product } from '@/models/entities/Product'
import { ProductItemTileView } from '@/widgets/product/ProductItemTileView'
import styles from './ProductListTitle.module.css'

/** Product tiles in pages of three. */
export function ProductListTitle({ products }: { products: readonly Product[] }) {
  return (
    <div className={styles.pages}>
      {products.map((item) => (
        <ProductItemTileView key={item.id} item={item} showProgressBar />
      ))}
    </div>
  )
}
