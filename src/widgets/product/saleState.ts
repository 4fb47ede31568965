/** What the sale bar reads of a product. */
export interface Stock {
  price?: string | undefined
  stockQuantity?: number | undefined
  inStock?: boolean | undefined
  totalSales?: number | undefined
}

interface SaleState {
  /** How much of the stock is sold, from 0 to 1. */
  sold: number
  text: 'outOfStock' | 'almostSoldOut' | 'sold'
}

/** Sold shares of which nobody knows the stock look like this. */
const UNKNOWN = 0.9

/** Nothing for a product without a price. A variation's own stock goes before the product's. */
export function saleState(
  product: Stock,
  variation?: Pick<Stock, 'stockQuantity' | 'inStock'>,
): SaleState | undefined {
  if (!product.price || product.price === '0.0') return undefined
  const stock = variation?.stockQuantity ?? product.stockQuantity
  const inStock = variation?.inStock ?? product.inStock
  const sold = soldPart(product.totalSales, stock)
  if (!inStock || stock === 0) return { sold, text: 'outOfStock' }
  return { sold, text: stock !== undefined && sold >= 0.5 ? 'almostSoldOut' : 'sold' }
}

function soldPart(sales: number | undefined, stock: number | undefined): number {
  if (sales === undefined || stock === undefined) return UNKNOWN
  const all = sales + stock
  return all > 0 ? Math.min(1, Math.max(0, sales / all)) : 0
}
