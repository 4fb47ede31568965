import { flag, type JsonRecord } from '@/common/tools/read'

/** API version 2 says "in_stock"; version 3 has a status, where goods on backorder can still be bought. */
export function readInStock(from: JsonRecord): boolean {
  return flag(from.in_stock) ?? from.stock_status !== 'outofstock'
}

/** Without `backorders_allowed` in the reply, a product that is on backorder now shows that they are allowed. */
export function readBackorders(from: JsonRecord): { backOrdered: boolean; backordersAllowed: boolean } {
  const backOrdered = flag(from.backordered) ?? false
  return { backOrdered, backordersAllowed: flag(from.backorders_allowed) ?? backOrdered }
}
