import type { Product } from '@/entities/Product'
import { LongList } from '@/kit/list/LongList'
import { LargeProductCard } from '@/widgets/product/LargeProductCard'

interface LargeCardsProps {
  products: readonly Product[]
  /** Of a card, in pixels; half the screen by default. */
  imageWidth?: number | undefined
}

/** A row of tall pictures. */
export function LargeCards({ products, imageWidth }: LargeCardsProps) {
  const width = imageWidth ? { itemWidth: imageWidth } : { itemWidth: 280, itemShare: 0.52 }
  return (
    <LongList items={products} layout="band" {...width}>
      {(item) => <LargeProductCard item={item} />}
    </LongList>
  )
}
