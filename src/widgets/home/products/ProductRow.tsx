import type { Product } from '@/entities/Product'
import { classes } from '@/kit/classes'
import { ScrollRow } from '@/kit/ScrollRow'
import { ProductCard } from '@/widgets/product/ProductCard'
import styles from './ProductRow.module.css'

/** How many cards are visible before the row is scrolled, at most. Their pictures load first. */
const FIRST_CARDS = 3

interface ProductRowProps {
  /** The kind of section. It decides how wide the cards are. */
  layout: string | undefined
  isSnapping: boolean
  showSaleBar?: boolean | undefined
  products: readonly Product[]
}

/** Product cards side by side. A part of the next card is always visible, as a sign that the row scrolls. */
export function ProductRow({ layout = '', isSnapping, showSaleBar = false, products }: ProductRowProps) {
  return (
    <ScrollRow snap={isSnapping} className={classes(styles.cards, styles[layout])}>
      {products.map((item, i) => (
        <ProductCard key={item.id} item={item} eager={i < FIRST_CARDS} showProgressBar={showSaleBar} />
      ))}
    </ScrollRow>
  )
}
