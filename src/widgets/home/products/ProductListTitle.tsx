import type { Product } from '@/entities/Product'
import { ScrollRow } from '@/kit/ScrollRow'
import { ProductItemTileView } from '@/widgets/product/ProductItemTileView'
import { inGroups } from '@/common/tools/inGroups'
import styles from './ProductListTitle.module.css'

/** A row of pages to swipe through, with three products on each. */
export function ProductListTitle({ products }: { products: readonly Product[] }) {
  return (
    <ScrollRow snap className={styles.pages}>
      {inGroups(products, 3).map((page) => (
        <div key={page[0]?.id} className={styles.page}>
          {page.map((item) => (
            <ProductItemTileView key={item.id} item={item} showProgressBar />
          ))}
        </div>
      ))}
    </ScrollRow>
  )
}
