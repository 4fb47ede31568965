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

/** Whether there is something to ship. */
export function isShipped({ product, variation }: CartLine): boolean {
  return !(variation ?? product).isVirtual
}

/** A chosen extra as the product has it by now, perhaps at another price; nothing when it was renamed or taken away. */
export function extraNow({ addOns }: Product, chosen: AddonsOption): AddonsOption | undefined {
  const group = addOns.find(({ name }) => name === chosen.parent)
  // A typed text has no option to look up: its label is what the shopper typed.
  if (group?.isTextAreaType) return chosen
  return group?.options.find(({ label }) => label === chosen.label)
}

/** Whether the shop no longer has one of the chosen extras: it would refuse the order. */
export function hasGoneExtra({ product, addons }: CartLine): boolean {
  return addons.some((option) => !extraNow(product, option))
}
