import { observer } from 'mobx-react-lite'
import type { Product } from '@/entities/Product'
import { GroupedProduct } from './GroupedProduct'
import { ListingBooking } from './ListingBooking'
import { ProductVariant } from './ProductVariant'
import type { PurchaseModel } from './purchase/PurchaseModel'

export interface PurchaseBlockProps {
  purchase: PurchaseModel
  product: Product
}

/** What there is to choose: parts of a group, a date, or else variation and extras. */
export const PurchaseBlock = observer(function PurchaseBlock(props: PurchaseBlockProps) {
  const { type } = props.product
  if (type === 'grouped') return <GroupedProduct {...props} />
  if (type === 'booking') return <ListingBooking product={props.product} />
  return <ProductVariant {...props} />
})
