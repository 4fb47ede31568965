import type { Product } from '@/models/entities/Product'

/** Whether a product can go into the cart without a look at its page: there is nothing to choose or to read first. */
export function isReadyForCart({ type, inStock, minQuantity = 1, addOns }: Product): boolean {
  return type === 'simple' && inStock && minQuantity <= 1 && !addOns.some(({ required }) => required)
}
