import { advancedSettings } from '@/common/config'
import type { Product } from './Product'

/**
 * A shop can keep a product out of its lists, out of its search, or out of both. Its own page still opens. With
 * `hideOutOfStock` neither shows what is sold out; what is on backorder can be bought.
 */
export function isShownIn(place: 'catalog' | 'search') {
  return ({ catalogVisibility = 'visible', inStock }: Product) =>
    (catalogVisibility === 'visible' || catalogVisibility === place) &&
    (inStock || !advancedSettings.hideOutOfStock)
}
