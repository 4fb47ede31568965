import { records, text, type Json } from '../../../server/http/read.ts'
import { Refusal } from '../../../server/http/Refusal.ts'
import type { Address, Coupon, Customer } from '../../content/index.ts'
import type { Cents } from '../money.ts'
import { readReward } from '../points.ts'
import type { Shop } from '../Shop.ts'
import { readAddress } from './address.ts'
import { checkCoupon, takeOff } from './coupons.ts'
import { readLines, type CartLine } from './lines.ts'
import { chosenRates, type Destination, type Rate } from './shipping.ts'
import { addUp, type Totals } from './totals.ts'

/** A cart as the shop sees it: its own prices, the coupon checked, the points covered. */
export interface Basket {
  lines: CartLine[]
  coupon?: Coupon
  discounts: Cents[]
  rates: Rate[]
  billing?: Address
  shipping?: Address
  totals: Totals
}

/** Reads the body that a client sends with every question about its cart. */
export function readBasket(shop: Shop, body: Json, customer: Customer | undefined): Basket {
  const lines = readLines(shop, body['line_items'])
  // An app without the step for it sends none.
  const billing = readAddress(body['billing']) ?? customer?.billing
  const shipping = readAddress(body['shipping']) ?? billing

  const codes = records(body['coupon_lines']).map((line) => text(line['code']))
  if (codes.length > 1) {
    throw new Refusal(
      400,
      'woocommerce_rest_invalid_coupon',
      `Sorry, coupon "${codes[0]}" has already been applied and cannot be used in conjunction with other coupons.`,
    )
  }
  const [coupon] = codes.map((code) =>
    checkCoupon(shop, code, lines, { customer, email: billing?.email ?? '' }),
  )
  const discounts = coupon ? takeOff(shop, coupon, lines) : lines.map(() => 0)

  const sent = records(body['shipping_lines'])
  const destination = destinationOf(shipping, coupon)
  const rates = sent.length > 0 ? chosenRates(shop, lines, sent, destination) : []
  const reward = readReward(shop, body['fee_lines'], customer)
  return {
    lines,
    ...(coupon && { coupon }),
    discounts,
    rates,
    ...(billing && { billing }),
    ...(shipping && { shipping }),
    totals: addUp(shop, { lines, discounts, rates, reward, to: shipping ?? shop.catalogue.shop.address }),
  }
}

export function destinationOf(shipping: Address | undefined, coupon: Coupon | undefined): Destination {
  return { country: shipping?.country ?? '', free: coupon?.freeShipping === true }
}
