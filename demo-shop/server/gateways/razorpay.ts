/*
 * Plays a payment service whose sheet opens over the shop's page. The shop creates an order, each
 * press of Pay or Fail in the sheet adds a payment to it, and the shop captures an authorized one
 * and may refund it. Orders live in memory and own their payments; the caller's charges map gains
 * an entry at capture and shrinks with refunds. Amounts are in the currency's smallest units here,
 * but in whole money in charges.
 */
import type { Context, Hono } from 'hono'
import { randomBytes } from 'node:crypto'
import { readFileSync } from 'node:fs'
import { parse } from '../../../server/http/body.ts'
import { number, text } from '../../../server/http/read.ts'
import { gatewayPage, isCurrency, keepLeft } from './gatewayPage.ts'
import { isWhole, unitsOf, unitsText } from './gatewayUnits.ts'

interface Order {
  id: string
  amount: number
  currency: string
  /**
   * Failed attempts stay in the list, so an order can hold several payments.
   */
  payments: Payment[]
}

interface Payment {
  id: string
  /**
   * Goes from 'authorized' to 'captured' to 'refunded'. A payment refunded in part stays
   * 'captured', and 'failed' is final.
   */
  status: 'authorized' | 'captured' | 'refunded' | 'failed'
  amount: number
  amount_refunded: number
  currency: string
  refunds: { id: string; amount: number; status: 'processed' }[]
}

const base = '/outside/razorpay'

/** The part of Razorpay's API that its sheet needs, the script that opens the sheet, and what shows in it. */
export function razorpayRoutes(app: Hono, account: string, charges: Map<string, number>): void {
  const orders = new Map<string, Order>()
  // Turns units into whole money for charges: 63500 in INR is 635, and 12340 in KWD is 12.34.
  const money = ({ currency }: Payment, amount: number) => amount / unitsOf('razorpay', currency)
  const refuse = (c: Context, description: string, status: 400 | 401 = 400) =>
    c.json({ error: { code: 'BAD_REQUEST_ERROR', description } }, status)

  // Read anew for each request, by a path relative to the working directory, so the server has to
  // be started from the folder that holds demo-shop.
  app.get(`${base}/v1/checkout.js`, (c) =>
    c.body(readFileSync('demo-shop/server/gateways/razorpayCheckout.js', 'utf8'), 200, {
      'Content-Type': 'text/javascript; charset=utf-8',
    }),
  )

  // Only the shop's own calls need the account. The script and the sheet are loaded by a browser,
  // which doesn't have it, so their paths aren't in this list.
  for (const path of ['orders', 'orders/*', 'payments/*'])
    app.use(`${base}/v1/${path}`, async (c, next) =>
      c.req.header('Authorization') === account ? next() : refuse(c, 'Authentication failed', 401),
    )

  app.post(`${base}/v1/orders`, async (c) => {
    const { amount, currency } = parse(await c.req.text())
    if (typeof amount !== 'number' || !Number.isInteger(amount))
      return refuse(c, 'The amount must be an integer.')
    if (amount < 100) return refuse(c, 'Order amount less than minimum amount allowed')
    if (!isCurrency(currency)) return refuse(c, 'Currency is not supported')
    // Bites where a currency has thousandths: 12345 in KWD is refused, 12340 is taken.
    if (!isWhole('razorpay', amount, currency)) return refuse(c, 'The last digit of the amount must be 0.')
    const order: Order = { id: `order_${randomBytes(7).toString('hex')}`, amount, currency, payments: [] }
    orders.set(order.id, order)
    return c.json({ id: order.id, entity: 'order', amount, currency, status: 'created' })
  })

  app.get(`${base}/v1/orders/:id/payments`, (c) => {
    const order = orders.get(c.req.param('id'))
    if (!order) return refuse(c, 'The id provided does not exist')
    return c.json({ entity: 'collection', count: order.payments.length, items: order.payments })
  })

  // Payments have no map of their own, so this looks through the orders.
  const findPayment = (id: string) =>
    [...orders.values()].flatMap(({ payments }) => payments).find((payment) => payment.id === id)

  app.post(`${base}/v1/payments/:id/refund`, async (c) => {
    const amount = number(parse(await c.req.text())['amount'])
    const payment = findPayment(c.req.param('id'))
    const left = (payment?.amount ?? 0) - (payment?.amount_refunded ?? 0) - amount
    // An unknown payment, one not captured, a NaN and too large an amount all get this same
    // answer. The later code can rely on payment being there.
    if (payment?.status !== 'captured' || !(amount > 0 && left >= 0))
      return refuse(c, 'The refund amount provided is greater than amount captured')
    if (!isWhole('razorpay', amount, payment.currency)) return refuse(c, 'The last digit must be 0.')
    payment.amount_refunded += amount
    // Of 50000, a refund of 20000 leaves the status alone; another 30000 brings left to 0 and
    // changes it.
    if (left === 0) payment.status = 'refunded'
    keepLeft(charges, payment.id, money(payment, left))
    const refund = { id: `rfnd_${randomBytes(7).toString('hex')}`, amount, status: 'processed' } as const
    payment.refunds.push(refund)
    return c.json(refund)
  })

  app.get(`${base}/v1/payments/:id/refunds`, (c) => {
    // An unknown id gives an empty list rather than an error.
    const { refunds = [] } = findPayment(c.req.param('id')) ?? {}
    return c.json({ entity: 'collection', count: refunds.length, items: refunds })
  })

  app.post(`${base}/v1/payments/:id/capture`, async (c) => {
    const { amount, currency } = parse(await c.req.text())
    const payment = findPayment(c.req.param('id'))
    if (!payment) return refuse(c, 'The id provided does not exist')
    // Without this, a second capture would set charges back to the full amount after a refund.
    if (payment.status !== 'authorized')
      return refuse(c, 'Only payments which have been authorized and not yet captured can be captured')
    if (number(amount) !== payment.amount || currency !== payment.currency)
      return refuse(c, 'Capture amount must be equal to the amount authorized')
    payment.status = 'captured'
    charges.set(payment.id, money(payment, payment.amount))
    return c.json(payment)
  })

  app.get(`${base}/sheet/:id`, (c) => {
    const order = orders.get(c.req.param('id'))
    // One attempt that didn't fail closes the order to further ones, even before its capture.
    const isPaid = order?.payments.some(({ status }) => status !== 'failed')
    // The amount comes from the options given to the script and has to equal the order's. The page
    // for a refusal has no buttons.
    if (!order || isPaid || Number(c.req.query('amount')) !== order.amount)
      return c.html(gatewayPage('Razorpay', 'Payment failed', 'This order can’t be paid.', []))
    const failed = order.payments.length > 0 ? 'Payment failed. Please try again. ' : ''
    return c.html(
      gatewayPage(
        'Razorpay',
        `Pay ${unitsText('razorpay', order.amount, order.currency)}`,
        `${failed}Card, net banking or UPI`,
        [
          { label: 'Pay', value: 'pay' },
          { label: 'Fail', value: 'fail' },
          { label: 'Close', value: 'close' },
        ],
      ),
    )
  })

  app.post(`${base}/sheet/:id`, async (c) => {
    const order = orders.get(c.req.param('id'))
    if (!order) return refuse(c, 'The id provided does not exist')
    const wish = text((await c.req.parseBody())['do'])
    // Closing adds no payment, so it doesn't count as a failed attempt.
    if (wish === 'close') return c.html(tell({ event: 'close' }))
    const { amount, currency } = order
    const id = `pay_${randomBytes(7).toString('hex')}`
    const status = wish === 'pay' ? 'authorized' : 'failed'
    order.payments.push({ id, status, amount, currency, amount_refunded: 0, refunds: [] })
    if (wish === 'pay') return c.html(tell({ event: 'paid', payment: id, order: order.id }))
    // The form has no action and posts to the sheet's own address, so this URL still carries the
    // amount that the sheet checks when it loads again.
    return c.html(tell({ event: 'failed', next: c.req.url }))
  })
}

/** Tells the script around the sheet what has happened in it. */
function tell(message: Record<string, string>): string {
  // The target origin lets only a page of the same origin receive the message; the razorpay key is
  // what the script looks for.
  return `<!doctype html><title>Razorpay</title><script>parent.postMessage(${JSON.stringify({ razorpay: message })}, location.origin)</script>`
}
