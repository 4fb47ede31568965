import type { Hono } from 'hono'
import { record, text, type Json } from './http/read.ts'
import { Refusal } from './http/Refusal.ts'
import { cents, type Cents } from './money.ts'
import type { PlacedOrder } from './orders.ts'
import type { Shop } from './Shop.ts'

type MetaData = PlacedOrder['metaData']

/** What the payment server knows of a payment. The app only says that there is one. */
export async function findPayment(app: Hono, metaData: MetaData): Promise<Json> {
  const id = encodeURIComponent(attemptOf(metaData))
  return id ? record(await (await app.request(`/outside/payments/payments/${id}`)).json()) : {}
}

/** Refuses an order that the payment wasn't made for, or doesn't cover. */
export function checkPayment(payment: Json, reference: string, total: Cents, currency: string): void {
  if (text(payment['reference']) !== reference)
    throw new Refusal(402, 'payment_unknown', 'The shop has not received your payment.')
  if (payment['currency'] !== currency || cents(Number(payment['amount'])) < total)
    throw new Refusal(402, 'payment_too_small', 'Your payment does not cover the order.')
}

/** One payment buys one order: whoever sends that again gets the same one. */
export function orderPaidBy(shop: Shop, metaData: MetaData, customer: number): PlacedOrder | undefined {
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
