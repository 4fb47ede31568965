import type { Product } from './Product'

/** A shop can keep a product out of its lists, out of its search, or out of both. Its own page still opens. */
export function isShownIn(place: 'catalog' | 'search') {
  return ({ catalogVisibility = 'visible' }: Product) =>
    catalogVisibility === 'visible' || catalogVisibility === place
}
