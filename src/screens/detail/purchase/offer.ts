import { priceOf } from '@/models/cart/totals'
import type { Product } from '@/entities/Product'
import type { ProductVariation } from '@/entities/ProductVariation'

/**
 * What the shopper can do with the product as chosen. "external" is sold on another website, "parts" are the products
 * of a group, "booking" takes a date, "download" was bought before, "unavailable" has no price, no such variation, or
 * wants an extra that can't be chosen here. "loading" until the variations are known.
 */
export type Offer =
  | 'loading'
  | 'buy'
  | 'parts'
  | 'booking'
  | 'external'
  | 'download'
  | 'outOfStock'
  | 'unavailable'

interface Chosen {
  readonly product: Product | undefined
  readonly variations: readonly ProductVariation[] | undefined
  readonly variation: ProductVariation | undefined
}

export function offerOf({ product, variations, variation }: Chosen): Offer {
  if (!product || !variations) return 'loading'
  if (product.type === 'grouped') return 'parts'
  if (product.type === 'booking') return 'booking'
  if (product.isDownloadable && product.isPurchased) return 'download'
  if (product.type === 'variable' && !variation) return 'unavailable'
  if (!(variation ?? product).inStock) return 'outOfStock'
  if (product.type === 'external') return 'external'
  if (product.addOns.some(({ required, options }) => required && options.length === 0)) return 'unavailable'
  return priceOf({ product, variation }) === undefined ? 'unavailable' : 'buy'
}
