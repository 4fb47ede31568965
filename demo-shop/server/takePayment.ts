import { record, text } from '../../server/http/read.ts'
import { breakdown, Refusal } from '../../server/http/Refusal.ts'
import type { Fetch } from '../../server/payments/gateway.ts'
import { payOrder, withdrawOrder, type PlacedOrder } from './orders.ts'
import type { Shop } from './Shop.ts'

type MetaData = PlacedOrder['metaData']

/**
 * Has the payment server give the money to the order. One payment buys one order: whoever sends that again, or eight times
 * at once, gets the same one.
 */
export async function takePayment(
  ask: Fetch,
  shop: Shop,
  order: PlacedOrder,
  reference: string,
): Promise<PlacedOrder> {
  const { total } = order.totals
  const { currency } = shop.catalogue.shop
  const id = encodeURIComponent(attemptOf(order.metaData))
  const reply = await ask(`/outside/payments/payments/${id}/order`, {
    method: 'POST',
    body: JSON.stringify({ order: order.id, reference, total: total / 100, currency }),
  })
  const answer = await reply.json().catch(() => undefined)
  // Nobody knows whether the payment is the order's by now: the app sends it again, and the same order is paid then.
  if (answer === undefined || ![200, 402, 409].includes(reply.status)) throw breakdown(503)
  if (reply.ok) {
    if (!order.paid) payOrder(shop, order, `Paid in the app: ${reference}.`)
    return order
  }
  const { code, message } = record(answer)
  withdrawOrder(shop, order)
  throw new Refusal(402, text(code), text(message))
}

/** The order that the app's attempt has led to. */
export function orderOfAttempt(shop: Shop, metaData: MetaData, customer: number): PlacedOrder | undefined {
  const id = attemptOf(metaData)
  const order = [...shop.orders.values()].find((one) => id !== '' && attemptOf(one.metaData) === id)
  if (order && order.customer !== customer)
    throw new Refusal(402, 'payment_used', 'This payment was made for another order.')
  return order
}

/** The app's id of its attempt to order, which is also that of the payment. */
export function attemptOf(metaData: MetaData): string {
  return metaData.find(({ key }) => key === '_app_order_attempt')?.value ?? ''
}
