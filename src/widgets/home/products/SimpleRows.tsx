import type { Product } from '@/entities/Product'
import { LongList } from '@/kit/list/LongList'
import { SimpleListView } from '@/widgets/product/SimpleListView'
import styles from './SimpleRows.module.css'

/** Compact rows below each other, in columns on wide pages. */
export function SimpleRows({ products }: { products: readonly Product[] }) {
  return (
    <div className={styles.rows}>
      <LongList items={products} layout="grid" columns={1} itemWidth={340}>
        {(item) => <SimpleListView item={item} type="PriceOnTheRight" />}
      </LongList>
    </div>
  )
}
