import { inGroups } from '@/common/tools/inGroups'
import type { Product } from '@/entities/Product'
import { ScrollRow } from '@/kit/list/ScrollRow'
import { ProductCard } from '@/widgets/product/ProductCard'
import styles from './ProductStaggered.module.css'

/**
 * A row of product pictures in different sizes. The pattern repeats after six: a tall one and a small one, a large
 * one, three small ones.
 */
export function ProductStaggered({ products }: { products: readonly Product[] }) {
  return (
    <ScrollRow gap={6}>
      {inGroups(products, 6).map(({ id, items }) => (
        <div key={id} className={styles.group}>
          {items.map((item) => (
            <ProductCard key={item.id} item={item} imageOnly />
          ))}
        </div>
      ))}
    </ScrollRow>
  )
}
