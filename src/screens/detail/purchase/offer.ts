import type { Download } from '@/entities/Download'
import type { Product } from '@/entities/Product'
import type { ProductVariation } from '@/entities/ProductVariation'
import { priceOf } from '@/models/cart/totals'

/** What the shopper can do with the product as chosen. */
export type Offer =
  /** The variations are on their way, or whether a file was bought before. */
  | 'loading'
  | 'buy'
  /** The products of a group. */
  | 'parts'
  /** The products of a group that all have pages of their own to choose on. */
  | 'pages'
  /** Takes a date. */
  | 'booking'
  /** Is sold on another website. */
  | 'external'
  /** Wants choices that only the shop's own page offers, such as a bundle or a file from the shopper. */
  | 'website'
  /** Was bought before. */
  | 'download'
  | 'outOfStock'
  /** Has no price, or there is no such variation. */
  | 'unavailable'

interface Chosen {
  readonly product: Product | undefined
  readonly variations: readonly ProductVariation[] | undefined
  readonly variation: ProductVariation | undefined
  readonly downloads: readonly Download[] | undefined
}

export function offerOf({ product, variations, variation, downloads }: Chosen): Offer {
  if (!product || !variations || !downloads) return 'loading'
  if (product.type === 'grouped') return 'parts'
  if (product.type === 'booking') return 'booking'
  if (downloads.length > 0) return 'download'
  if (product.isVariable && !variation) return 'unavailable'
  if (!(variation ?? product).inStock) return 'outOfStock'
  if (product.type === 'external') return 'external'
  if (!isSoldHere(product)) return product.permalink ? 'website' : 'unavailable'
  return priceOf({ product, variation }) === undefined ? 'unavailable' : 'buy'
}

/** Plugins of the shop add kinds of products that the cart knows nothing of. */
function isSoldHere({ type = 'simple', isVariable, addOns }: Product): boolean {
  const isKnown = isVariable || type === 'simple' || type === 'subscription'
  return isKnown && !addOns.some(({ required, options }) => required && options.length === 0)
}
