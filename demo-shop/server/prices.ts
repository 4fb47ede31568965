import type { Product, Sale, Stock, Variation } from '../content/index.ts'
import { cents, type Cents } from './money.ts'
import type { Shop } from './Shop.ts'

interface Priced {
  price: number
  sale?: Sale
}

/** A sale counts between its two dates; a planned one doesn't. */
export function onSale({ sale }: Priced): boolean {
  const now = new Date()
  return sale !== undefined && (!sale.from || sale.from <= now) && (!sale.to || sale.to > now)
}

export function currentPrice(item: Priced): number {
  return item.sale && onSale(item) ? item.sale.price : item.price
}

export function priceInCents(item: Priced): Cents {
  return cents(currentPrice(item))
}

/** What a product is sold as: itself, its variations, or the products of a set. */
export function offersOf(
  shop: Shop,
  product: Product,
): (Exclude<Product, { type: 'variable' | 'grouped' }> | Variation)[] {
  if (product.type === 'variable') return product.variations
  if (product.type !== 'grouped') return [product]
  return product.children.flatMap((id) => {
    const child = shop.products.get(id)
    return child ? offersOf(shop, child) : []
  })
}

export function canBeHad(stock: Stock): boolean {
  return stock !== 'sold out' && (typeof stock !== 'number' || stock > 0)
}
