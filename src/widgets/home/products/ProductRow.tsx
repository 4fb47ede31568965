import type { Product } from '@/entities/Product'
import { LongList } from '@/kit/list/LongList'
import { ProductCard } from '@/widgets/product/ProductCard'

/** How many cards are visible before the row is scrolled, at most. Their pictures load first. */
const FIRST_CARDS = 3

/** How wide the cards are, by the kind of section: a part of the screen, with a maximum for large screens. */
const widths: Readonly<Record<string, { itemShare: number; itemWidth: number }>> = {
  twoColumn: { itemShare: 0.44, itemWidth: 300 },
  fourColumn: { itemShare: 0.27, itemWidth: 150 },
  card: { itemShare: 0.86, itemWidth: 400 },
}
const usualWidth = { itemShare: 0.38, itemWidth: 200 }

interface ProductRowProps {
  /** The kind of section. */
  layout: string | undefined
  isSnapping: boolean
  showSaleBar?: boolean | undefined
  products: readonly Product[]
}

/** Product cards side by side. A part of the next card is always visible, as a sign that the row scrolls. */
export function ProductRow({ layout = '', isSnapping, showSaleBar = false, products }: ProductRowProps) {
  return (
    <LongList items={products} layout="band" snap={isSnapping} {...(widths[layout] ?? usualWidth)}>
      {(item, i) => <ProductCard item={item} eager={i < FIRST_CARDS} showProgressBar={showSaleBar} />}
    </LongList>
  )
}
