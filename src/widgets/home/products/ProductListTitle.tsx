/*
 * Shows products as tiles on pages that snap into place.
 */
import { inGroups } from '@/common/tools/inGroups'
import type { Product } from '@/entities/Product'
import { LongList } from '@/kit/list/LongList'
import { ProductItemTileView } from '@/widgets/product/ProductItemTileView'
import styles from './ProductListTitle.module.css'

/** A row of pages to swipe through, with three products on each. */
export function ProductListTitle({ products }: { products: readonly Product[] }) {
  // Seven products make pages of 3, 3 and 1: an incomplete last page is kept. A page takes 0.9 of
  // the width, up to 400 pixels.
  return (
    <LongList items={inGroups(products, 3)} layout="band" snap itemWidth={400} itemShare={0.9}>
      {({ items }) => (
        <div className={styles.page}>
          {items.map((item) => (
            <ProductItemTileView key={item.id} item={item} showProgressBar />
          ))}
        </div>
      )}
    </LongList>
  )
}
