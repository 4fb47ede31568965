import { randomBytes } from 'node:crypto'
import { records, text, type Json } from '../../server/http/read.ts'
import { Refusal } from '../../server/http/Refusal.ts'
import type { Address, PaymentMethod } from '../content/index.ts'
import type { Account } from './accounts.ts'
import { addressReply, checkBilling, readAddress } from './cart/address.ts'
import { destinationOf, readBasket, type Basket } from './cart/basket.ts'
import { checkCoupon } from './cart/coupons.ts'
import { readLines } from './cart/lines.ts'
import { parcelsOf, ratesFor, shippingMissing } from './cart/shipping.ts'
import { payOrder, placeOrder, readMetaData, type PlacedOrder } from './orders.ts'
import { settlePoints } from './points.ts'
import type { Shop } from './Shop.ts'

/** A cart that is paid for on the shop's own page. */
export interface Checkout {
  body: Json
  customer: Account | undefined
}

/** What that page shows and charges. */
export interface Bill {
  basket: Basket
  billing: Address
  payment: PaymentMethod
}

/** Takes a cart over and answers the code that opens its page, once. */
export function openCheckout(shop: Shop, checkout: Checkout): string {
  readLines(shop, checkout.body['line_items'])
  const code = randomBytes(16).toString('hex')
  shop.checkouts.set(code, checkout)
  return code
}

/**
 * Fills a cart as one of WooCommerce's checkout links does: "573:2,104:1" and a coupon. What can't be had that way is left
 * out without a word. Answers the name of the page, or why nothing is left.
 */
export function followLink(shop: Shop, products: string, code: string): { page: string } | { error: string } {
  let error = 'The provided checkout link was out of date or invalid. No products were added to the cart.'
  const items = products.split(',').flatMap((entry) => {
    const [id, quantity = 1] = entry.split(':').map(Number)
    const product = [...shop.products.values()].find(
      (one) => one.type === 'variable' && one.variations.some((variation) => variation.id === id),
    )
    const item = product
      ? { product_id: product.id, variation_id: id, quantity }
      : { product_id: id, quantity }
    try {
      return readLines(shop, [item]) && item
    } catch (reason) {
      if (reason instanceof Refusal) error = reason.message
      return []
    }
  })
  if (items.length === 0) return { error }
  const body = { line_items: items, coupon_lines: takes(shop, code, items) ? [{ code }] : [] }
  return { page: openCheckout(shop, { body, customer: undefined }) }
}

function takes(shop: Shop, code: string, items: Json[]): boolean {
  try {
    return code !== '' && Boolean(checkCoupon(shop, code, readLines(shop, items), { email: '' }))
  } catch {
    return false
  }
}

/** Changes the code for the name of the page, so that the code can't be used again. */
export function enterCheckout(shop: Shop, code: string): string {
  const checkout = findCheckout(shop, code)
  shop.checkouts.delete(code)
  return openCheckout(shop, checkout)
}

export function findCheckout(shop: Shop, name: string): Checkout {
  const checkout = shop.checkouts.get(name)
  // A sign-out ends also what was opened with the login.
  const isOver = checkout?.customer && !shop.customerOf(text(checkout.body['token']))
  if (!checkout || isOver)
    throw new Refusal(404, 'invalid_code', 'This link has been used already, or it is too old.')
  return checkout
}

/**
 * Fills in what the app has left out: the address of the account, and the first shipping method of each parcel. A guest
 * without an address gets the shop's own.
 */
export function billOf(shop: Shop, { body, customer }: Checkout): Bill {
  const { address, phone } = shop.catalogue.shop
  const neighbour = {
    ...address,
    firstName: 'Guest',
    lastName: 'Shopper',
    email: 'guest@shop.example',
    phone,
  }
  const billing = readAddress(body['billing']) ?? customer?.billing ?? neighbour
  const shipping = readAddress(body['shipping']) ?? billing

  const sent = records(body['shipping_lines'])
  const [coupon] = records(body['coupon_lines']).map(({ code }) => shop.coupons.get(text(code).toLowerCase()))
  const first = () =>
    parcelsOf(readLines(shop, body['line_items'])).flatMap((lines) =>
      ratesFor(shop, lines, destinationOf(shipping, coupon))
        .slice(0, 1)
        .map(({ id }) => ({ method_id: id })),
    )
  const complete = {
    ...body,
    billing: addressReply(billing, 'billing'),
    shipping: addressReply(shipping, 'shipping'),
    shipping_lines: sent.length > 0 ? sent : first(),
  }
  const methods = shop.catalogue.paymentMethods
  const payment =
    methods.find(({ id }) => id === body['payment_method']) ?? methods.find(({ id }) => id !== 'cod')
  if (!payment) throw new Refusal(500, 'no_payment_method', 'The shop takes no payments.')
  return { basket: readBasket(shop, complete, customer), billing, payment }
}

/** Paid, or ordered to be paid at the door. The page has done its work then. */
export function finishCheckout(shop: Shop, name: string): PlacedOrder {
  const checkout = findCheckout(shop, name)
  const { basket, billing, payment } = billOf(shop, checkout)
  if (basket.rates.length === 0) throw shippingMissing()
  const order = placeOrder(shop, {
    basket,
    billing: checkBilling(shop, billing),
    customer: checkout.customer,
    payment,
    note: text(checkout.body['customer_note']),
    metaData: readMetaData(checkout.body),
  })
  if (payment.id !== 'cod') {
    shop.charges.set(order.key, order.totals.total / 100)
    payOrder(shop, order)
  }
  if (checkout.customer) settlePoints(shop, checkout.customer, order.id)
  shop.checkouts.delete(name)
  return order
}
