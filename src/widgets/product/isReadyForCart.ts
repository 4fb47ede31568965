import { priceOf } from '@/models/cart/totals'
import type { Product } from '@/entities/Product'

/** Whether a product can go into the cart without a look at its page: there is nothing to choose or to read first. */
export function isReadyForCart(product: Product): boolean {
  const { type, inStock, minQuantity = 1, addOns } = product
  const isPlain = type === 'simple' && minQuantity <= 1 && !addOns.some(({ required }) => required)
  return isPlain && inStock && priceOf({ product }) !== undefined
}
