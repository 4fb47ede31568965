/*
 * Turns an order from the catalogue into the form that the shop keeps for placed orders. Lines are
 * matched with today's products first, since the discounts and then the totals are worked out from
 * them. The catalogue's own price and shipping cost are used, so later price changes don't alter
 * an old order.
 */
import type { Order } from '../content/index.ts'
import { takeOff } from './cart/coupons.ts'
import type { Rate } from './cart/shipping.ts'
import { addUp } from './cart/totals.ts'
import { cents } from './money.ts'
import { newKey, type PlacedOrder } from './orders.ts'
import type { Shop } from './Shop.ts'

/** An order of the past, as the catalogue tells it. */
export function seedOrder(shop: Shop, past: Order): PlacedOrder {
  const customer = shop.customers.get(past.customer)
  const { address } = shop.catalogue.shop
  const billing = customer?.billing ?? address
  // An unknown customer gets the shop's address for both; a customer without a shipping address
  // gets the billing one.
  const shipping = customer?.shipping ?? billing
  const lines = past.lines.flatMap((line) => {
    const product = shop.products.get(line.product)
    // A line whose product is gone or of another type is dropped, and so adds nothing to the
    // totals.
    if (product?.type !== 'simple' && product?.type !== 'variable') return []
    const variation =
      product.type === 'variable' ? product.variations.find(({ id }) => id === line.variation) : undefined
    const choices = Object.entries(line.options ?? {}).map(([label, reading]) => ({
      key: label,
      value: reading,
      label,
      reading,
    }))
    const { quantity, price } = line
    return [{ product, ...(variation && { variation }), quantity, worth: cents(price) * quantity, choices }]
  })
  const coupon = past.coupon ? shop.coupons.get(past.coupon.toLowerCase()) : undefined
  // One discount per line, in the same order, so it has to be worked out after lines were dropped.
  const discounts = coupon ? takeOff(shop, coupon, lines) : lines.map(() => 0)
  const method = shop.catalogue.shippingZones
    .flatMap(({ methods }) => methods)
    .find((one) => one.method === past.shipping)
  const rate: Rate = {
    id: past.shipping,
    method: past.shipping,
    instance: method?.id ?? 0,
    title: method?.title ?? past.shipping,
    cost: cents(past.shippingCost),
  }
  const payment = shop.catalogue.paymentMethods.find(({ id }) => id === past.payment)
  // A refunded order was completed before, so it keeps both dates.
  const done = past.status === 'completed' || past.status === 'refunded'
  // Note ids are built from the order's: the third note of order 7 gets 7 * 100 + 2 = 702. They
  // stay unique for up to 100 notes an order.
  return {
    id: past.id,
    key: newKey(),
    customer: past.customer,
    status: past.status,
    created: past.created,
    modified: past.notes.at(-1)?.date ?? past.created,
    ...(done && { paid: past.created, completed: past.notes.at(-1)?.date ?? past.created }),
    billing,
    shipping,
    payment: payment ?? { id: past.payment, title: past.payment },
    lines,
    discounts,
    rates: [rate],
    ...(coupon && { coupon }),
    totals: addUp(shop, { lines, discounts, rates: [rate], reward: 0, to: shipping }),
    points: 0,
    settled: true,
    note: past.note ?? '',
    notes: past.notes.map((note, index) => ({ id: past.id * 100 + index, ...note })),
    metaData: [],
    ...(past.tracking && { tracking: past.tracking }),
  }
}
