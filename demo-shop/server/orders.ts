import { randomBytes } from 'node:crypto'
import { records, text, type Json } from '../../server/http/read.ts'
import { Refusal } from '../../server/http/Refusal.ts'
import type { Address, Coupon, Order, PaymentMethod } from '../content/index.ts'
import type { Account } from './accounts.ts'
import type { Basket } from './cart/basket.ts'
import { itemOf, type CartLine } from './cart/lines.ts'
import { isFile, type Rate } from './cart/shipping.ts'
import { addUp, type Totals } from './cart/totals.ts'
import { notOneOf } from './http/refusals.ts'
import type { Cents } from './money.ts'
import { pointsFor } from './points.ts'
import type { Shop } from './Shop.ts'

type Status = Order['status']

export interface PlacedOrder {
  id: number
  key: string
  /** 0 for a guest. */
  customer: number
  status: Status
  created: Date
  modified: Date
  paid?: Date
  completed?: Date
  billing: Address
  shipping: Address
  payment: Pick<PaymentMethod, 'id' | 'title'>
  lines: CartLine[]
  discounts: Cents[]
  rates: Rate[]
  coupon?: Coupon
  totals: Totals
  /** Points that pay for a part of it. */
  points: number
  /** Its points were taken and credited. */
  settled: boolean
  note: string
  notes: { id: number; date: Date; text: string; forCustomer: boolean }[]
  /** What whoever ordered wants to be kept with it. */
  metaData: MetaData
  tracking?: { number: string; carrier: string }
}

export const statusNames: Record<Status, string> = {
  pending: 'Pending payment',
  processing: 'Processing',
  'on-hold': 'On hold',
  completed: 'Completed',
  cancelled: 'Cancelled',
  refunded: 'Refunded',
  failed: 'Failed',
}

/** What a shopper may do with an order of their own. */
const changes: Partial<Record<Status, readonly Status[]>> = {
  cancelled: ['pending', 'on-hold', 'processing', 'failed'],
  refunded: ['on-hold', 'processing', 'completed'],
  // The app confirms an order that is paid at the door, which is being processed anyway.
  processing: ['processing'],
}

/** Where an order goes that is paid outside of the shop. Any other method must be paid first. */
const firstStatus = new Map<string, [Status, string]>([
  ['cod', ['processing', 'Payment to be made upon delivery.']],
  ['bacs', ['on-hold', 'Awaiting BACS payment']],
  ['cheque', ['on-hold', 'Awaiting check payment']],
])

type MetaData = readonly { key: string; value: string }[]

interface Placing {
  basket: Basket
  billing: Address
  customer: Account | undefined
  payment: PaymentMethod
  note: string
  metaData: MetaData
}

export function placeOrder(
  shop: Shop,
  { basket, billing, customer, payment, note, metaData }: Placing,
): PlacedOrder {
  const { lines, coupon, totals } = basket
  const now = new Date()
  const order: PlacedOrder = {
    id: shop.nextId(),
    key: newKey(),
    customer: customer?.id ?? 0,
    status: 'pending',
    created: now,
    modified: now,
    billing,
    shipping: basket.shipping ?? billing,
    payment,
    lines,
    discounts: basket.discounts,
    rates: basket.rates,
    ...(coupon && { coupon }),
    totals,
    points: pointsFor(totals.reward),
    settled: false,
    note,
    notes: [],
    metaData,
  }
  shop.orders.set(order.id, order)
  for (const line of lines) shop.take(line.product, itemOf(line), line.quantity)
  if (customer) Object.assign(customer, { billing, shipping: order.shipping })
  if (coupon) {
    coupon.usageCount += 1
    coupon.usedBy.push(customer ? String(customer.id) : (billing.email ?? ''))
  }
  const [status, reason] = firstStatus.get(payment.id) ?? []
  if (status) moveTo(shop, order, status, reason)
  return order
}

/** Whoever knows it sees the order on the website, and opens its files. */
export function newKey(): string {
  return `wc_order_${randomBytes(10).toString('base64url')}`
}

export function readMetaData(body: Json): MetaData {
  return records(body['meta_data']).map(({ key, value }) => ({ key: text(key), value: text(value) }))
}

export function payOrder(
  shop: Shop,
  order: PlacedOrder,
  reason = 'Payment received on the checkout page.',
): void {
  order.paid = new Date()
  if (!order.lines.every(isFile)) return moveTo(shop, order, 'processing', reason)
  // There is nothing to pack.
  order.completed = order.paid
  moveTo(shop, order, 'completed', reason)
}

/** Changes the status as a shopper asks. Refused when the order can't be changed any more. */
export function changeStatus(shop: Shop, order: PlacedOrder, wanted: string): void {
  const from = Object.entries(changes).find(([status]) => status === wanted)?.[1]
  if (!from) {
    throw notOneOf('status', Object.keys(changes))
  }
  if (!from.includes(order.status) || (wanted === 'refunded' && !order.paid)) {
    throw new Refusal(
      400,
      'woocommerce_rest_invalid_order_status',
      `Your order ${wanted === 'refunded' ? "can't be refunded" : 'can no longer be cancelled'}. Please contact us if you need assistance.`,
    )
  }
  moveTo(shop, order, wanted as Status, 'Changed by the customer.')
}

function moveTo(shop: Shop, order: PlacedOrder, status: Status, reason = ''): void {
  if (order.status === status) return
  const change = `Order status changed from ${statusNames[order.status]} to ${statusNames[status]}.`
  order.status = status
  order.modified = new Date()
  order.notes.push({
    id: shop.nextId(),
    date: order.modified,
    text: `${reason} ${change}`.trim(),
    forCustomer: false,
  })
  if (status === 'cancelled') giveBack(shop, order)
}

/** Takes back an order that wasn't paid for, as if it had never been made. */
export function withdrawOrder(shop: Shop, order: PlacedOrder): void {
  if (shop.orders.delete(order.id)) giveBack(shop, order)
}

/** A cancelled order returns its goods, the use of its coupon, and its points. */
function giveBack(shop: Shop, order: PlacedOrder): void {
  for (const line of order.lines) shop.take(line.product, itemOf(line), -line.quantity)
  const buyer = order.customer ? String(order.customer) : order.billing.email
  const use = order.coupon?.usedBy.indexOf(buyer ?? '') ?? -1
  if (order.coupon && use >= 0) {
    order.coupon.usageCount -= 1
    order.coupon.usedBy.splice(use, 1)
  }
  const customer = shop.customers.get(order.customer)
  const spent = customer?.points.filter((event) => event.order === order.id) ?? []
  const points = -spent.reduce((sum, event) => sum + event.points, 0)
  if (points !== 0) {
    const description = 'Points returned for a cancelled order'
    customer?.points.push({ id: shop.nextId(), date: new Date(), description, points, order: order.id })
  }
  order.points = 0
  order.settled = true
}

/** The part of an order that one vendor has to deliver. */
export function partOf(shop: Shop, order: PlacedOrder, vendor: number): PlacedOrder | undefined {
  const lines = order.lines.filter(({ product }) => product.vendor === vendor)
  if (lines.length === 0) return undefined
  const discounts = order.discounts.filter((_, index) => order.lines[index]?.product.vendor === vendor)
  const parcel = order.rates.filter(({ id }) => id.endsWith(`:${vendor}`))
  const rates = lines.length === order.lines.length ? order.rates : parcel
  return {
    ...order,
    lines,
    discounts,
    rates,
    totals: addUp(shop, { lines, discounts, rates, reward: 0, to: order.shipping }),
  }
}
