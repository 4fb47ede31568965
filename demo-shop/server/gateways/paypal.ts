/*
 * Plays the payment service for a shop that pays by redirect. The shop trades its account for a
 * token and creates a payment, the shopper approves or cancels it on a page, and the shop then
 * executes it, which is when money counts as taken; refunds come after that. Payments and tokens
 * live in memory inside paypalRoutes, while the charges map belongs to the caller and follows what
 * the shop still holds. Amounts are compared in hundredths, so that sums stay whole numbers.
 */
import type { Context, Hono } from 'hono'
import { randomBytes } from 'node:crypto'
import { parse } from '../../../server/http/body.ts'
import { number, record, records, text, type Json } from '../../../server/http/read.ts'
import { sum } from '../money.ts'
import { gatewayPage, isCurrency, keepLeft, withAnswer } from './gatewayPage.ts'
import { unitsOf } from './gatewayUnits.ts'

interface Payment {
  id: string
  /**
   * Turns to 'approved' on execution, not when the shopper approves: that only fills in payer.
   */
  state: 'created' | 'approved'
  /** Known as soon as the shopper has approved. */
  payer?: string
  /**
   * Amounts stay as the shop sent them and are parsed again whenever the rest is worked out.
   */
  refunds: { id: string; state: 'completed'; amount: Json }[]
  /**
   * Kept as sent, because replies repeat it in full.
   */
  transaction: Json
  returnUrl: string
  cancelUrl: string
}

const base = '/outside/paypal'

/** The part of PayPal's REST API, version 1, that a payment needs, and the page where the shopper approves it. */
export function paypalRoutes(app: Hono, account: string, charges: Map<string, number>): void {
  const payments = new Map<string, Payment>()
  // Tokens are only ever added, so one stays valid as long as these routes live.
  const tokens = new Set<string>()
  const unknown = (c: Context) =>
    c.json({ name: 'INVALID_RESOURCE_ID', message: 'The requested resource ID was not found' }, 404)

  app.post(`${base}/v1/oauth2/token`, async (c) => {
    const isKnown = c.req.header('Authorization') === account
    if (!isKnown || (await c.req.parseBody())['grant_type'] !== 'client_credentials')
      return c.json({ error: 'invalid_client', error_description: 'Client Authentication failed' }, 401)
    const access_token = randomBytes(24).toString('base64url')
    tokens.add(access_token)
    return c.json({ access_token, token_type: 'Bearer' })
  })

  // Has to be registered before the routes it guards, as Hono runs handlers in that order. The
  // approval page lies outside this path, since the shopper's browser has no token.
  app.use(`${base}/v1/payments/*`, async (c, next) => {
    if (tokens.has((c.req.header('Authorization') ?? '').replace(/^Bearer /, ''))) return next()
    return c.json({ name: 'AUTHENTICATION_FAILURE', message: 'Authentication failed.' }, 401)
  })

  app.post(`${base}/v1/payments/payment`, async (c) => {
    const body = parse(await c.req.text())
    const [transaction = {}] = records(body['transactions'])
    const urls = record(body['redirect_urls'])
    // The first mistake wins. The addresses must be checked before the payment is made, because
    // new URL below throws if return_url can't serve as its base.
    const issue = mistakeOfKind(body) ?? findMistake(transaction) ?? mistakeOfUrls(urls)
    if (issue) {
      const details = [{ field: 'transactions[0]', issue }]
      return c.json({ name: 'VALIDATION_ERROR', message: 'Invalid request - see details', details }, 400)
    }
    const id = `PAYID-${randomBytes(12).toString('hex').toUpperCase()}`
    const payment: Payment = {
      id,
      state: 'created',
      refunds: [],
      transaction,
      returnUrl: text(urls['return_url']),
      cancelUrl: text(urls['cancel_url']),
    }
    payments.set(id, payment)
    // The shopper's browser finds the page at the shop's address, from which no other server may ask.
    const approval = new URL(`${base}/approve/${id}`, payment.returnUrl).href
    return c.json(
      {
        ...reply(payment),
        links: [
          { href: approval, rel: 'approval_url', method: 'REDIRECT' },
          { href: `${base}/v1/payments/payment/${id}/execute`, rel: 'execute', method: 'POST' },
        ],
      },
      201,
    )
  })

  app.get(`${base}/v1/payments/payment/:id`, (c) => {
    const payment = payments.get(c.req.param('id'))
    return payment ? c.json(reply(payment)) : unknown(c)
  })

  app.post(`${base}/v1/payments/payment/:id/execute`, async (c) => {
    const payment = payments.get(c.req.param('id'))
    if (!payment) return unknown(c)
    // The shop has to repeat the PayerID that came back in the shopper's redirect.
    const payer = parse(await c.req.text())['payer_id']
    if (payment.state === 'approved')
      return c.json({ name: 'PAYMENT_ALREADY_DONE', message: 'Payment has been done already.' }, 400)
    // The check for undefined matters: without it, a request with no payer_id would equal a payer
    // who hasn't approved yet.
    if (payment.payer === undefined || payer !== payment.payer)
      return c.json({ name: 'PAYMENT_NOT_APPROVED_FOR_EXECUTION', message: 'Payer has not approved.' }, 400)
    payment.state = 'approved'
    // Nothing is refunded yet, so this is the full total in whole money: "25.00" gives 2500
    // hundredths and is stored as 25.
    charges.set(payment.id, moneyLeft(payment))
    return c.json(reply(payment))
  })

  app.post(`${base}/v1/payments/sale/:id/refund`, async (c) => {
    // A sale has no record of its own: its id is the payment's with a prefix, as reply writes it.
    const payment = payments.get(c.req.param('id').replace('SALE-', ''))
    const amount = record(parse(await c.req.text())['amount'])
    if (payment?.state !== 'approved') return unknown(c)
    const wanted = amountIn(amount['total'], text(amount['currency'])) / 100
    // Both sides are whole hundredths divided by 100, so refunding exactly the rest gives 0 and
    // not a tiny remainder.
    const left = moneyLeft(payment) - wanted
    const { currency } = record(payment.transaction['amount'])
    // Written as a negation so that NaN, from an amount that can't be read, is refused along with
    // zero and too much.
    if (!(left >= 0 && wanted > 0) || currency !== amount['currency'])
      return c.json({ name: 'REFUND_EXCEEDED_TRANSACTION_AMOUNT', message: 'Refund refused.' }, 400)
    const refund = { id: `REFUND-${payment.id}`, state: 'completed', amount } as const
    // The refund has to be in the list before moneyLeft is asked again. Once nothing is left,
    // keepLeft drops the entry.
    payment.refunds.push(refund)
    keepLeft(charges, payment.id, moneyLeft(payment))
    return c.json(refund, 201)
  })

  app.get(`${base}/approve/:id`, (c) => {
    const payment = payments.get(c.req.param('id'))
    if (!payment) return unknown(c)
    const { total, currency } = record(payment.transaction['amount'])
    // As on the real one, no other page may put a frame around it.
    c.header('X-Frame-Options', 'DENY')
    return c.html(
      gatewayPage('PayPal', `Pay ${text(total)} ${text(currency)}`, 'Alex Marlow, alex@example.com', [
        { label: 'Approve', value: 'approve' },
        { label: 'Cancel', value: 'cancel' },
      ]),
    )
  })

  app.post(`${base}/approve/:id`, async (c) => {
    const payment = payments.get(c.req.param('id'))
    if (!payment) return unknown(c)
    const token = `EC-${payment.id.slice(-12)}`
    // Cancelling changes nothing in the payment, so its page can still be opened and approved
    // later. The 303 makes the browser fetch the shop's page with GET after this POST.
    if ((await c.req.parseBody())['do'] !== 'approve')
      return c.redirect(withAnswer(payment.cancelUrl, { token }), 303)
    payment.payer = 'DEMOPAYER1234'
    const answer = { paymentId: payment.id, token, PayerID: payment.payer }
    return c.redirect(withAnswer(payment.returnUrl, answer), 303)
  })
}

/**
 * The sale's state follows from the refunds: of 20.00, paying back 5.00 makes it
 * 'partially_refunded', and another 15.00 'refunded'.
 */
function reply(payment: Payment) {
  const { id, state, transaction, refunds } = payment
  const isPartly = refunds.length > 0 && moneyLeft(payment) > 0
  const sale = {
    id: `SALE-${id}`,
    state: isPartly ? 'partially_refunded' : refunds.length > 0 ? 'refunded' : 'completed',
  }
  // A sale exists only after execution, so the shop can't learn an id to refund before that.
  const related_resources = state === 'approved' ? [{ sale }, ...refunds.map((refund) => ({ refund }))] : []
  return { id, state, intent: 'sale', transactions: [{ ...transaction, related_resources }] }
}

/** What the shop has of a payment and not paid back. */
function moneyLeft({ transaction, refunds }: Payment): number {
  const hundredths = ({ total, currency }: Json) => amountIn(total, text(currency))
  const paidBack = sum(refunds.map(({ amount }) => hundredths(amount)))
  return (hundredths(record(transaction['amount'])) - paidBack) / 100
}

/** "1,234.50" in hundredths; NaN for what isn't written like an amount of that currency. */
function amountIn(value: unknown, currency: string, sign = ''): number {
  const written = text(value)
  // Currencies without decimals are still scaled by 100 below, which keeps one scale for them all:
  // "1,500" JPY becomes 150000.
  const decimals = unitsOf('paypal', currency) === 1 ? '' : '(\\.\\d{2})?'
  // Takes "12", "12.00" and "1,234.50", but not "12.5" or "1,23". The sign is a piece of the
  // pattern: '-?' allows a minus.
  const form = new RegExp(`^${sign}(\\d{1,3}(,\\d{3})+|\\d+)${decimals}$`)
  // Rounding is needed because 4.35 * 100 is slightly less than 435 in floating point.
  return form.test(written) ? Math.round(Number(written.replaceAll(',', '')) * 100) : Number.NaN
}

/**
 * Returns the first mistake as text, or undefined if the transaction will do.
 */
function findMistake(transaction: Json): string | undefined {
  const { total, currency, details: sent } = record(transaction['amount'])
  const details = record(sent)
  const items = records(record(transaction['item_list'])['items'])
  if (!isCurrency(currency) || items.some((item) => item['currency'] !== currency))
    return 'Currency should be a valid ISO currency code'
  if (items.some((item) => !/^.{1,127}$/.test(text(item['name'])))) return 'Item name has an invalid length'
  // Unlike the other parts, the subtotal has no default of '0'. A discount is added with its own
  // minus: 20.00 + 5.00 - 5.00 must equal a total of 20.00.
  const subtotal = amountIn(details['subtotal'], currency)
  const parts = [
    subtotal,
    amountIn(details['shipping'] ?? '0', currency),
    amountIn(details['tax'] ?? '0', currency),
    amountIn(details['shipping_discount'] ?? '0', currency, '-?'),
  ]
  const prices = items.map(({ price, quantity }) => amountIn(price, currency) * number(quantity))
  const whole = amountIn(total, currency)
  // Has to precede the sums: NaN equals nothing, so an unreadable amount would otherwise be
  // reported as one that doesn't add up.
  if ([whole, ...parts, ...prices].some(Number.isNaN))
    return 'Amount must be a positive number in the decimals of its currency'
  if (whole === 0) return 'Amount cannot be zero'
  if (sum(parts) !== whole)
    return 'Transaction amount details (subtotal, tax, shipping) must add up to specified amount total'
  // A transaction without items is accepted on its details alone.
  if (items.length > 0 && sum(prices) !== subtotal)
    return 'Item amount must add up to specified amount subtotal (or total if amount details not specified)'
  return undefined
}

function mistakeOfKind({ intent, payer }: Json): string | undefined {
  const isKnown = intent === 'sale' && record(payer)['payment_method'] === 'paypal'
  return isKnown ? undefined : 'Required field missing: intent, payer.payment_method'
}

function mistakeOfUrls(urls: Json): string | undefined {
  // canParse without a base takes absolute addresses only, so a path like "/paid" is refused.
  const isGood = [urls['return_url'], urls['cancel_url']].every((url) => URL.canParse(text(url)))
  return isGood ? undefined : 'Invalid URL'
}
