import type { AddonsOption } from './AddonsOption'
import type { Product } from './Product'
import type { ProductVariation } from './ProductVariation'

/** A product in the cart as the shopper chose it, and how many of it. */
export interface CartLine {
  /** Equal choices have equal keys. */
  readonly key: string
  readonly product: Product
  readonly variation?: ProductVariation
  /** The chosen option of each attribute, by the attribute's name. */
  readonly options: Readonly<Record<string, string>>
  readonly addons: readonly AddonsOption[]
  readonly quantity: number
}

/** Whether the shop has none left of what was chosen. */
export function isSoldOut({ product, variation }: CartLine): boolean {
  return !(variation ?? product).inStock
}
