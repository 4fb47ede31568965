/*
 * These routes answer a client's questions about payment, shipping, taxes, coupons and points, and
 * keep a cart for a signed-in customer. Most of the questions are computed from the lines in the
 * request and not from the stored cart. The stored one is written and read by the two cart routes,
 * under the customer's id. Sums are handled in cents and converted when the reply is written.
 */
import type { Hono } from 'hono'
import { readBody } from '../../../server/http/body.ts'
import { number, records, text } from '../../../server/http/read.ts'
import { readAddress } from '../cart/address.ts'
import { destinationOf, readBasket } from '../cart/basket.ts'
import { checkCoupon, takeOff } from '../cart/coupons.ts'
import { readLine, readLines } from '../cart/lines.ts'
import { ratesFor } from '../cart/shipping.ts'
import { escapeHtml } from '../html.ts'
import { decimal, sum } from '../money.ts'
import { pointsRule, settlePoints, spendableOf } from '../points.ts'
import { couponReply } from '../replies/coupon.ts'
import { productReply } from '../replies/product.ts'
import { variationReply } from '../replies/variation.ts'
import type { Shop } from '../Shop.ts'
import { accountInHeader, originOf, signedIn } from './asker.ts'

const base = '/wp-json/api/plumo_woo'

/** What the companion plugin tells about a cart. Every question brings the whole cart along. */
export function cartRoutes(app: Hono, shop: Shop): void {
  app.post(`${base}/payment_methods`, async (c) => {
    // The result is dropped because the methods don't depend on the cart. The call still matters:
    // an error thrown while reading the lines ends the request before the list is sent.
    readLines(shop, (await readBody(c))['line_items'])
    return c.json(
      shop.catalogue.paymentMethods.map((method) => ({
        id: method.id,
        title: escapeHtml(method.title),
        method_title: escapeHtml(method.methodTitle),
        description: method.description,
      })),
    )
  })

  app.post(`${base}/shipping_methods`, async (c) => {
    const body = await readBody(c)
    // Often only one store's part of a cart, so the coupon isn't judged by it.
    const lines = readLines(shop, body['line_items'])
    // Just the first coupon line counts. Its code is looked up in lower case, and an unknown code
    // gives undefined, as if no coupon had been sent.
    const [coupon] = records(body['coupon_lines']).map(({ code }) =>
      shop.coupons.get(text(code).toLowerCase()),
    )
    // The shipping address wins over the billing address, and the account's own is the last
    // resort. The login header isn't looked at unless both are missing, so a wrong login is
    // refused here only in that case.
    const address =
      readAddress(body['shipping']) ?? readAddress(body['billing']) ?? accountInHeader(shop, c)?.billing
    const destination = destinationOf(address, coupon)
    return c.json(
      ratesFor(shop, lines, destination).map((rate) => ({
        id: rate.id,
        label: escapeHtml(rate.title),
        method_id: rate.method,
        instance_id: rate.instance,
        cost: decimal(rate.cost),
      })),
    )
  })

  app.post(`${base}/taxes`, async (c) => {
    const body = await readBody(c)
    // The login is optional: without one the basket is read for a guest, but a wrong one is
    // refused.
    const { totals } = readBasket(shop, body, accountInHeader(shop, c))
    return c.json({
      items: totals.taxes.map(({ rate, onGoods, onShipping }) => ({
        label: rate.name,
        value: decimal(onGoods + onShipping),
      })),
      taxes_total: decimal(totals.tax),
    })
  })

  app.post(`${base}/coupon`, async (c) => {
    const body = await readBody(c)
    const lines = readLines(shop, body['line_items'])
    // A guest can be known by the billing email, which is empty if no such address was sent.
    const buyer = { customer: accountInHeader(shop, c), email: readAddress(body['billing'])?.email ?? '' }
    // The check comes first, because the discount is worked out with the coupon it returns.
    const coupon = checkCoupon(shop, text(body['coupon_code']), lines, buyer)
    // The parts taken off are added up in cents and sent as a plain number: 1250 becomes 12.5.
    const discount = sum(takeOff(shop, coupon, lines))
    return c.json({ coupon: couponReply(shop, coupon, originOf(c)), discount: discount / 100 })
  })

  app.post(`${base}/cart`, async (c) => {
    const body = await readBody(c)
    const customer = accountInHeader(shop, c)
    // What has sold out stays in it, as on the website.
    const lines = records(body['line_items']).map((item) => readLine(shop, item))
    // The new lines replace the customer's whole stored cart. A guest's cart is read and counted
    // but not kept.
    if (customer) shop.carts.set(customer.id, lines)
    return c.json({ items: lines.length })
  })

  app.get(`${base}/cart`, (c) => {
    // Nobody signed in means a refusal, while a customer who hasn't stored a cart gets an empty
    // list.
    const lines = shop.carts.get(signedIn(shop, c).id) ?? []
    // Products and variations must share this form, so that both are written for the same API
    // version and origin.
    const form = { origin: originOf(c), version: 2 } as const
    return c.json(
      lines.map(({ product, variation, quantity, choices }) => ({
        product: productReply(shop, product, form),
        quantity,
        // Left out of the JSON for a product without variations.
        variation:
          variation && product.type === 'variable'
            ? variationReply(shop, product, variation, form)
            : undefined,
        choices: choices.map(({ label, reading }) => ({ name: label, value: reading })),
      })),
    )
  })

  app.get(`${base}/points`, (c) =>
    c.json({
      points: spendableOf(shop, signedIn(shop, c)),
      cart_price_rate: pointsRule.price,
      cart_points_rate: pointsRule.points,
    }),
  )

  app.patch(`${base}/points`, async (c) => {
    const body = await readBody(c)
    // The customer comes from the login and not from the body, which names just the order.
    settlePoints(shop, signedIn(shop, c), number(body['order_id']))
    return c.json({ success: true })
  })
}
