/*
 * Answers a payment service's requests inside the shop's own app: a charge is created over the
 * API, paid or failed on a page for the shopper, then read back or refunded. The handlers share
 * two stores. One keeps whole charges in memory under their ids; the other belongs to the caller,
 * gets a charge's amount once it is paid, and is passed on with the remainder at a refund. A
 * charge has to be CAPTURED before a refund is taken.
 */
import type { Context, Hono } from 'hono'
import { randomBytes } from 'node:crypto'
import { parse } from '../../../server/http/body.ts'
import { number, record, text, type Json } from '../../../server/http/read.ts'
import { gatewayPage, isCurrency, keepLeft, withAnswer } from './gatewayPage.ts'
import { unitsOf } from './gatewayUnits.ts'

interface Charge {
  id: string
  /** It stays captured when the money has gone back. */
  status: 'INITIATED' | 'CAPTURED' | 'DECLINED'
  /**
   * The whole request is kept, since replies repeat its amount, currency and reference, and the
   * address for the report is read from it after payment.
   */
  body: Json
  redirect: string
  refunds: Refund[]
}

interface Refund {
  id: string
  charge_id: string
  amount: number
  status: 'PENDING'
}

const base = '/outside/tap'

/** The part of Tap's API that a charge on its own page needs, and that page. */
export function tapRoutes(app: Hono, account: string, charges: Map<string, number>): void {
  const known = new Map<string, Charge>()
  const refuse = (c: Context, status: 400 | 401 | 404, code: string, description: string) =>
    c.json({ errors: [{ code, description }] }, status)

  // Has to be registered before the v2 handlers, because Hono runs matching handlers in that
  // order. The payment page lies outside v2, so a shopper's browser needs no Authorization header.
  app.use(`${base}/v2/*`, (c, next) =>
    c.req.header('Authorization') === account
      ? next()
      : Promise.resolve(refuse(c, 401, '2104', 'Unauthorized request')),
  )

  app.post(`${base}/v2/charges`, async (c) => {
    const body = parse(await c.req.text())
    const { amount, currency } = body
    const customer = record(body['customer'])
    const redirect = text(record(body['redirect'])['url'])
    // The currency is checked before the amount, because it decides how many decimals the amount
    // may have.
    if (!isCurrency(currency)) return refuse(c, 400, '1116', 'Currency code is invalid')
    if (!isAmount(amount, currency)) return refuse(c, 400, '1117', 'Amount is invalid')
    if (!text(customer['first_name']) || !text(customer['email']))
      return refuse(c, 400, '1113', 'Customer details are missing')
    if (!URL.canParse(redirect)) return refuse(c, 400, '1126', 'Redirect URL is invalid')
    const charge: Charge = {
      id: `chg_TS${randomBytes(12).toString('hex')}`,
      status: 'INITIATED',
      body,
      redirect,
      refunds: [],
    }
    known.set(charge.id, charge)
    // The shopper's browser finds the page at the shop's address, from which no other server may ask.
    const url = new URL(`${base}/pay/${charge.id}`, redirect).href
    return c.json({ ...reply(charge), transaction: { url } })
  })

  app.get(`${base}/v2/charges/:id`, (c) => {
    const charge = known.get(c.req.param('id'))
    return charge ? c.json(reply(charge)) : refuse(c, 404, '1143', 'Charge id is invalid')
  })

  app.post(`${base}/v2/refunds`, async (c) => {
    const { charge_id, amount } = parse(await c.req.text())
    const charge = known.get(text(charge_id))
    // An unknown id gives undefined here, so it gets the same refusal as a charge that hasn't been
    // paid.
    if (charge?.status !== 'CAPTURED') return refuse(c, 400, '1143', 'Charge id is invalid')
    const refunded = charge.refunds.reduce((sum, refund) => sum + refund.amount, 0)
    // Rounding removes binary residue: 0.3 - 0.1 - 0.2 gives about -0.00000000000000003, which
    // would refuse the last part of a full refund. With 100 paid and 30 refunded, asking for 50
    // leaves 20, and asking for 80 gives -10 and is refused.
    const left = Number((number(charge.body['amount']) - refunded - number(amount)).toFixed(3))
    if (!isAmount(amount, text(charge.body['currency'])) || left < 0)
      return refuse(c, 400, '1117', 'Amount is invalid')
    const id = `re_${randomBytes(8).toString('hex')}`
    const refund = { id, charge_id: charge.id, amount, status: 'PENDING' } as const
    charge.refunds.push(refund)
    keepLeft(charges, charge.id, left)
    return c.json(refund)
  })

  app.post(`${base}/v2/refunds/list`, async (c) => {
    const wanted = parse(await c.req.text())['charges']
    const ids = Array.isArray(wanted) ? wanted.map(text) : []
    // An unknown id adds nothing to the list instead of failing the request.
    return c.json({ object: 'list', refunds: ids.flatMap((id) => known.get(id)?.refunds ?? []) })
  })

  app.get(`${base}/pay/:id`, (c) => {
    const charge = known.get(c.req.param('id'))
    if (!charge) return refuse(c, 404, '1143', 'Charge id is invalid')
    const { amount, currency } = charge.body
    c.header('X-Frame-Options', 'DENY')
    return c.html(
      gatewayPage('Tap', `Pay ${text(amount)} ${text(currency)}`, 'By card, KNET, mada or Benefit', [
        { label: 'Pay', value: 'pay' },
        { label: 'Fail', value: 'fail' },
      ]),
    )
  })

  app.post(`${base}/pay/:id`, async (c) => {
    const charge = known.get(c.req.param('id'))
    if (!charge) return refuse(c, 404, '1143', 'Charge id is invalid')
    // A declined charge may be tried again. A captured one keeps its status and its entry in the
    // shared map, so sending the form twice doesn't undo a refund's remainder, though the report
    // and the redirect are repeated.
    if (charge.status === 'INITIATED' || charge.status === 'DECLINED') {
      const isPaid = (await c.req.parseBody())['do'] === 'pay'
      charge.status = isPaid ? 'CAPTURED' : 'DECLINED'
      if (isPaid) charges.set(charge.id, Number(charge.body['amount']))
    }
    const report = text(record(charge.body['post'])['url'])
    // The report goes through this same app and is awaited, so its handler has answered before the
    // shopper is sent back.
    if (report) await app.request(report, { method: 'POST', body: JSON.stringify(reply(charge)) })
    // With 303 the browser follows with a GET instead of posting the form again.
    return c.redirect(withAnswer(charge.redirect, { tap_id: charge.id }), 303)
  })
}

function reply({ id, status, body }: Charge) {
  const { amount, currency, reference } = body
  return { id, object: 'charge', status, amount, currency, reference }
}

function isAmount(value: unknown, currency: string): value is number {
  // A currency of 100 units has 2 decimals: 12.5 survives the rounding unchanged, while 12.345
  // doesn't and is refused. Numbers written as text are refused too.
  const digits = Math.log10(unitsOf('tap', currency))
  return typeof value === 'number' && value > 0 && Number(value.toFixed(digits)) === value
}
