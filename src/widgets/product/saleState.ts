/** The fields of a product that the sale bar needs. */
export interface Stock {
  readonly price?: number | undefined
  readonly stockQuantity?: number | undefined
  readonly inStock?: boolean | undefined
  readonly backordersAllowed?: boolean | undefined
  readonly totalSales?: number | undefined
}

interface SaleState {
  /** The sold part of the stock, from 0 to 1. */
  readonly sold: number
  readonly text: 'outOfStock' | 'almostSoldOut' | 'sold'
}

/** The sold part that is shown when the shop doesn't count the stock. */
const SOLD_WITHOUT_STOCK = 0.9

/** `undefined` for a product that costs nothing or has no price. The stock of a variation is used in place of the product's. */
export function saleState(
  product: Stock,
  variation?: Omit<Stock, 'price' | 'totalSales'>,
): SaleState | undefined {
  if (!product.price) return undefined
  const { inStock, backordersAllowed } = variation ?? product
  const counted = variation?.stockQuantity ?? product.stockQuantity
  // What is ordered from the maker doesn't run out.
  const stock = backordersAllowed && counted !== undefined && counted <= 0 ? undefined : counted
  const sold = soldPart(product.totalSales, stock)
  if (!inStock || stock === 0) return { sold, text: 'outOfStock' }
  return { sold, text: stock !== undefined && sold >= 0.5 ? 'almostSoldOut' : 'sold' }
}

function soldPart(sales: number | undefined, stock: number | undefined): number {
  if (sales === undefined || stock === undefined) return SOLD_WITHOUT_STOCK
  const all = sales + stock
  return all > 0 ? Math.min(1, Math.max(0, sales / all)) : 0
}
