import type { Product } from '@/entities/Product'
import { priceOf } from '@/models/cart/totals'

/**
 * Whether a product can be added to the cart from a card. Otherwise its page has to be opened first, to choose
 * options for example.
 */
export function isReadyForCart(product: Product): boolean {
  const { type, inStock, minQuantity = 1, addOns } = product
  const isPlain = type === 'simple' && minQuantity <= 1 && !addOns.some(({ required }) => required)
  return isPlain && inStock && priceOf({ product }) !== undefined
}
