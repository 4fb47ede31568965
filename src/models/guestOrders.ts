import { openStorage } from '@/common/storage'
import { list } from '@/common/tools/read'
import type { CartLine } from '@/entities/CartLine'
import { Order } from '@/entities/Order'
import { ProductItem } from '@/entities/ProductItem'
import { lineTotal } from './cart/totals'

const place = openStorage('data_order')

/** What was ordered on this device without an account, the newest first. */
export async function loadGuestOrders(): Promise<Order[]> {
  return list(await place.get('orders'))
    .map(Order.fromJson)
    .toReversed()
}

/** Keeps an order that a guest has made of these lines: the shop often tells a guest no more of it than its number. */
export function keepGuestOrder(order: Order, lines: readonly CartLine[]): Promise<void> {
  const lineItems = lines.map(
    (line) =>
      new ProductItem({
        productId: line.product.id,
        name: line.product.name,
        quantity: line.quantity,
        total: String(lineTotal(line)),
        featuredImage: line.variation?.imageFeature ?? line.product.imageFeature,
      }),
  )
  const kept = new Order({ ...order, createdAt: order.createdAt ?? new Date(), lineItems })
  return place.update('orders', (orders) => [...list(orders), kept.toOrderJson()])
}
