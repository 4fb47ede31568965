import { observer } from 'mobx-react-lite'
import type { Product } from '@/models/entities/Product'
import { ProductCard } from './ProductCard'

interface ProductItemTileViewProps {
  /** `Product.empty` shows the tile's skeleton. */
  item: Product
  /** Shows how much of the stock is sold, for a sale that ends. */
  showProgressBar?: boolean
}

/** A product as a row of a list: the picture, and what there is to say beside it. */
export const ProductItemTileView = observer(function ProductItemTileView(props: ProductItemTileViewProps) {
  return <ProductCard {...props} />
})
