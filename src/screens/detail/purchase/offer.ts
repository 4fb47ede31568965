import { priceOf } from '@/models/cart/totals'
import type { Product } from '@/entities/Product'
import type { ProductVariation } from '@/entities/ProductVariation'

/**
 * What the shopper can do with a product as it is chosen: buy it here or at its maker, download what is already
 * theirs, or nothing, because there is none left, no such variation or no price. "loading" until the variations are known.
 */
export type Offer = 'loading' | 'buy' | 'external' | 'download' | 'outOfStock' | 'unavailable'

interface Chosen {
  readonly product: Product | undefined
  readonly variations: readonly ProductVariation[] | undefined
  readonly variation: ProductVariation | undefined
}

/** Sold in ways of their own: part by part, or by the day. */
const soldElsewhere = new Set(['grouped', 'booking'])

export function offerOf({ product, variations, variation }: Chosen): Offer {
  if (!product || !variations) return 'loading'
  if (soldElsewhere.has(product.type ?? '')) return 'unavailable'
  if (product.isDownloadable && product.isPurchased) return 'download'
  if (product.type === 'variable' && !variation) return 'unavailable'
  if (!(variation ?? product).inStock) return 'outOfStock'
  if (product.type === 'external') return 'external'
  return priceOf({ product, variation }) === undefined ? 'unavailable' : 'buy'
}
