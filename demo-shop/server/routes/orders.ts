/*
 * Lists orders, notes, customers and coupons, takes new orders and changes their status. Creating
 * an order runs in a fixed sequence: who asks, whether the attempt is already known, basket and
 * billing, shipping and payment method, then placing and paying. The refusals in the handler come
 * before `placeOrder`, so a rejected request leaves no order behind. Replies to the app are built
 * by `orderReply` from the order as it stands at the end.
 */
import type { Context, Hono } from 'hono'
import { readBody } from '../../../server/http/body.ts'
import { record, text } from '../../../server/http/read.ts'
import { Refusal } from '../../../server/http/Refusal.ts'
import type { Fetch } from '../../../server/payments/gateway.ts'
import type { Account } from '../accounts.ts'
import { checkBilling } from '../cart/address.ts'
import { readBasket } from '../cart/basket.ts'
import { isFile, shippingMissing } from '../cart/shipping.ts'
import { answerPage } from '../http/paging.ts'
import { Query } from '../http/Query.ts'
import { changeStatus, partOf, payOrder, placeOrder, readMetaData, type PlacedOrder } from '../orders.ts'
import { couponReply } from '../replies/coupon.ts'
import { customerReply } from '../replies/customer.ts'
import { noteReply, orderReply } from '../replies/order.ts'
import type { Shop } from '../Shop.ts'
import { attemptOf, orderOfAttempt, takePayment } from '../takePayment.ts'
import { accountInHeader, originOf, signedIn } from './asker.ts'

export function orderRoutes(app: Hono, shop: Shop, ask: Fetch): void {
  app.get('/wp-json/wc/:version/orders', (c) => {
    const query = new Query(c.req.url)
    const customer = query.integer('customer', 0)
    const by = query.oneOf('orderby', ['date', 'id'], 'date') === 'id' ? byId : byDate
    // Both comparisons sort upwards, and -1 turns them round, ties included. Of orders 7 and 9
    // made at the same moment, `byDate` gives -2, which becomes 2, so 9 comes first.
    const way = query.oneOf('order', ['asc', 'desc'], 'desc') === 'asc' ? 1 : -1
    const wanted = query.ids('include')
    const list = [...shop.orders.values()]
      .filter((order) => order.customer === customer)
      .filter(({ id }) => wanted.length === 0 || wanted.includes(id))
      .toSorted((one, other) => by(one, other) * way)
    return answerPage(c, query, list, (order) => orderReply(shop, order, originOf(c)))
  })

  app.get('/wp-json/wc/:version/orders/:id', (c) => c.json(orderReply(shop, orderOf(shop, c), originOf(c))))

  app.get('/wp-json/wc/:version/orders/:id/notes', (c) => {
    const order = orderOf(shop, c)
    // The others are the shop's own remarks.
    const notes = order.notes.filter(({ forCustomer }) => forCustomer)
    return c.json(notes.toReversed().map((note) => noteReply(shop, order, note, originOf(c))))
  })

  app.get('/wp-json/wc/:version/customers/:id', (c) => {
    const customer = shop.customers.get(Number(c.req.param('id')))
    if (!customer) throw new Refusal(404, 'wc_user_invalid_id', 'Invalid user ID.')
    return c.json(customerReply(shop, customer, originOf(c)))
  })

  app.get('/wp-json/wc/:version/coupons', (c) => {
    const list = [...shop.coupons.values()].toSorted((one, other) => other.id - one.id)
    const shopper = shop.customerOf(c.req.header('User-Cookie') ?? '')
    return answerPage(c, new Query(c.req.url), list, (coupon) => {
      // A coupon without `emails` is for everybody. One that is bound to other people keeps its
      // place in the list but shows nothing except its id. Without a shopper the comparison uses
      // an empty email.
      const isForOthers = coupon.emails && !coupon.emails.includes(shopper?.email ?? '')
      return isForOthers ? { id: coupon.id } : couponReply(shop, coupon, originOf(c), shopper)
    })
  })

  app.get('/wp-json/wc/v2/plumo/vendor-orders', (c) => {
    const vendor = signedIn(shop, c)
    // `partOf` gives nothing for some orders, and the empty array makes `flatMap` drop them. The
    // rest are sorted by id, highest first.
    const list = [...shop.orders.values()]
      .flatMap((order) => partOf(shop, order, vendor.id) ?? [])
      .toSorted((one, other) => -byId(one, other))
    return answerPage(c, new Query(c.req.url), list, (order) => orderReply(shop, order, originOf(c)))
  })

  app.post('/wp-json/api/plumo_order/create', async (c) => {
    const customer = accountInHeader(shop, c)
    const body = await readBody(c)
    const wanted = text(body['customer_id'])
    // The customer may be left out, but a customer that is named has to be the one who is signed
    // in. Account 9 can't order for customer 7, and a guest who sends `0` is refused too.
    if (wanted !== '' && wanted !== String(customer?.id)) {
      throw new Refusal(
        403,
        'woocommerce_rest_cannot_create',
        'Sorry, you are not allowed to create resources.',
      )
    }
    const metaData = readMetaData(body)
    const reference = text(body['transaction_id'])
    // A repeated request with a payment reference finds the order of its first attempt. It must be
    // looked up before the basket is read, or the retry would place a second order. A paid order
    // is returned as it is, and an unpaid one is charged again with the new reference.
    const known = reference && orderOfAttempt(shop, metaData, customer?.id ?? 0)
    if (known) {
      const order = known.paid ? known : await takePayment(ask, shop, known, reference)
      return c.json(orderReply(shop, order, originOf(c)), 201)
    }
    const basket = readBasket(shop, body, customer)
    const billing = checkBilling(shop, basket.billing)
    // A basket without shipping rates passes if the app has no shipping step or if the basket
    // holds nothing but files.
    if (basket.rates.length === 0 && hasShipping(shop) && !basket.lines.every(isFile)) throw shippingMissing()
    const payment = shop.catalogue.paymentMethods.find(({ id }) => id === body['payment_method'])
    if (!payment) throw new Refusal(400, 'woocommerce_rest_invalid_payment_method', 'Invalid payment method.')
    const order = placeOrder(shop, {
      basket,
      billing,
      customer,
      payment,
      note: text(body['customer_note']),
      metaData,
    })
    // With a reference the payment is taken at once, whatever the total. Without one, an order
    // that costs something is returned unpaid, to be settled by other means.
    if (reference) await takePayment(ask, shop, order, reference)
    // An order that costs nothing counts as paid.
    else if (basket.totals.total === 0) payOrder(shop, order, 'Nothing to pay.')
    return c.json(orderReply(shop, order, originOf(c)), 201)
  })

  /** A guest has no login. Whoever knows the long id of an attempt to order learns what became of it, and no more. */
  app.get('/wp-json/api/plumo_order/find', (c) => {
    const attempt = c.req.query('attempt') || undefined
    const found = [...shop.orders.values()].filter(
      ({ customer, metaData }) => !customer && attemptOf(metaData) === attempt,
    )
    return c.json(found.map(({ id, status }) => ({ id, number: String(id), status })))
  })

  app.put('/wp-json/api/plumo_order/update/:id', async (c) => {
    const account = accountInHeader(shop, c)
    // An unknown id is answered with 404 before the account is looked at. After that, 401 means
    // that nobody is signed in and 403 that the account has no say over this order.
    const order = orderOf(shop, c)
    const status = text((await readBody(c))['status'])
    if (!account || !isInChargeOf(order, account)) {
      throw new Refusal(
        account ? 403 : 401,
        'woocommerce_rest_cannot_edit',
        'Sorry, you are not allowed to edit this resource.',
      )
    }
    changeStatus(shop, order, status)
    return c.json(orderReply(shop, order, originOf(c)))
  })
}

/** Whether the app has the step for it. */
const hasShipping = ({ changes }: Shop) =>
  record(changes.settings['paymentSettings'])['EnableShipping'] !== false

/** Whoever ordered, the shop's administrator, and the vendor of all of it. */
function isInChargeOf({ customer, lines }: PlacedOrder, { id, role }: Account): boolean {
  // `every` is deliberate here: a vendor who sells one of two lines can't change the status, since
  // that would decide for the other vendor as well. Seeing the tracking takes less, see `concerns`
  // in `outside.ts`.
  return customer === id || role === 'administrator' || lines.every(({ product }) => product.vendor === id)
}

function orderOf(shop: Shop, c: Context): PlacedOrder {
  // An id that isn't a number becomes NaN, finds no order and ends in the same 404.
  const order = shop.orders.get(Number(c.req.param('id')))
  if (!order) throw new Refusal(404, 'woocommerce_rest_shop_order_invalid_id', 'Invalid ID.')
  return order
}

function byId(one: PlacedOrder, other: PlacedOrder): number {
  return one.id - other.id
}

function byDate(one: PlacedOrder, other: PlacedOrder): number {
  // A difference of 0 is falsy, so orders from the same millisecond fall back to their ids and the
  // order of the list stays fixed.
  return one.created.getTime() - other.created.getTime() || byId(one, other)
}
