/*
 * Plays the card payments of a gateway. The app registers a card as a payment method, the shop
 * creates an intent for an amount, and confirming it charges the card, declines it or sends the
 * shopper to a bank page that settles it. Methods, intents and refunds live in memory inside
 * stripeRoutes; the caller's charges map is set on success and lowered by refunds. Intents are
 * changed in place, so each route sees what the one before left.
 */
import type { Context, Hono } from 'hono'
import { randomBytes } from 'node:crypto'
import { gatewayPage, isCurrency, keepLeft, withAnswer } from './gatewayPage.ts'
import { isWhole, unitsOf, unitsText } from './gatewayUnits.ts'

/** What each test card does. Any other number is refused, as in Stripe's test mode. */
const cards: Record<string, 'good' | 'asks' | 'declined'> = {
  '4242424242424242': 'good',
  '5555555555554444': 'good',
  '378282246310005': 'good',
  '4000002760003184': 'asks',
  '4000000000000002': 'declined',
}

interface Refund {
  id: string
  payment_intent: string
  amount: number
  status: 'succeeded'
}

/**
 * Sent to clients just as it is kept, so a field added here shows up in the answers.
 */
interface Intent {
  id: string
  client_secret: string
  amount: number
  /**
   * Stays 0 until the charge succeeds; refunds are measured against it, not against amount.
   */
  amount_received: number
  /**
   * Null until money was taken, which is how the refund route knows that there is something to pay
   * back.
   */
  latest_charge: { amount_refunded: number } | null
  currency: string
  /**
   * Emptied when a card is declined or the bank's question is answered with no, so the next try
   * has to name a method.
   */
  payment_method: string | null
  metadata: Record<string, string>
  /**
   * The three that start with 'requires_' are still open: the amount can change and the payment
   * can be confirmed or canceled. The other two are final.
   */
  status: 'requires_payment_method' | 'requires_confirmation' | 'requires_action' | 'succeeded' | 'canceled'
  next_action: { type: string; redirect_to_url: { url: string; return_url: string } } | null
}

const base = '/outside/stripe'

/** The part of Stripe's API that cards in the app need. */
export function stripeRoutes(
  app: Hono,
  keys: { publishable: string; secret: string },
  charges: Map<string, number>,
): void {
  // From the method's id to its card number, which decides the outcome on confirmation.
  const methods = new Map<string, string>()
  const intents = new Map<string, Intent>()
  const refunds: Refund[] = []
  // The currency is kept in the case in which it was sent, but the table of units has capitals.
  // 2500 in "eur" becomes 25.
  const money = ({ currency }: Intent, amount: number) => amount / unitsOf('stripe', currency.toUpperCase())

  // Shared by confirm and the bank page. It changes the stored intent itself, so callers can
  // answer with the same object afterwards.
  const succeed = (intent: Intent) => {
    const latest_charge = { amount_refunded: 0 }
    Object.assign(intent, {
      status: 'succeeded',
      amount_received: intent.amount,
      latest_charge,
      next_action: null,
    })
    charges.set(intent.id, money(intent, intent.amount))
  }
  const refuse = (c: Context, status: 400 | 401 | 402 | 404, code: string, message: string, param = '') =>
    c.json(
      { error: { type: status === 402 ? 'card_error' : 'invalid_request_error', code, message, param } },
      status,
    )
  // Returns the refusal to send, or undefined if the amount is fine.
  const refuseAmount = (c: Context, amount: string | null, currency: string) => {
    // Tests the text before it becomes a number: a missing amount, "0", "007", "1.5" and "-5" all
    // fail here.
    if (!/^[1-9]\d*$/.test(amount ?? ''))
      return refuse(c, 400, 'parameter_invalid_integer', `Invalid integer: ${amount}`, 'amount')
    const isGood = isWhole('stripe', Number(amount), currency.toUpperCase())
    return isGood ? undefined : refuse(c, 400, 'invalid_amount', `Invalid amount in ${currency}.`, 'amount')
  }
  /** The fields of the form. Stripe reads no JSON, and refuses what it doesn't know and what is empty. */
  const readForm = async (c: Context, known: readonly string[]) => {
    const form = new URLSearchParams(await c.req.text())
    // Metadata fields pass under whatever name they have in the brackets.
    const unknown = [...form.keys()].find((name) => !known.includes(name) && !name.startsWith('metadata['))
    if (unknown !== undefined)
      return {
        refusal: refuse(c, 400, 'parameter_unknown', `Received unknown parameter: ${unknown}`, unknown),
      }
    const empty = [...form.keys()].find((name) => form.get(name) === '')
    if (empty === undefined) return { form }
    return {
      refusal: refuse(c, 400, 'parameter_invalid_empty', `You passed an empty string for '${empty}'.`, empty),
    }
  }

  app.use(`${base}/v1/*`, async (c, next) => {
    const key = /^Bearer (.+)$/.exec(c.req.header('Authorization') ?? '')?.[1] ?? ''
    const isApp = key === keys.publishable
    if (!isApp && key !== keys.secret) return refuse(c, 401, 'api_key', 'Invalid API Key provided.')
    // Looks at the path and not at the method, so a POST that changes an amount gets through with
    // the public key as well. That route then asks intentOf without a client secret, which finds
    // nothing for the app.
    const isForApp = /\/payment_methods$|\/payment_intents\/[^/]+(\/confirm)?$/.test(c.req.path)
    if (isApp && !isForApp) return refuse(c, 401, 'secret_key_required', 'This API call needs a secret key.')
    // Compared as a whole: a header that also names a charset is refused. Posts without fields,
    // such as cancel, need the type too.
    const isForm = c.req.header('Content-Type') === 'application/x-www-form-urlencoded'
    if (c.req.method === 'POST' && !isForm)
      return refuse(c, 400, 'content_type', 'Check that your POST content type is a form.')
    return next()
  })

  app.post(`${base}/v1/payment_methods`, async (c) => {
    const { form, refusal } = await readForm(c, [
      'type',
      'card[number]',
      'card[exp_month]',
      'card[exp_year]',
      'card[cvc]',
    ])
    if (!form) return refusal
    const number = form.get('card[number]')?.replaceAll(' ', '') ?? ''
    // Takes the year as "2030" or "30". A missing field becomes 0 and fails the checks below.
    const year = Number(form.get('card[exp_year]')) % 100
    const month = Number(form.get('card[exp_month]'))
    const today = new Date()
    if (!isCardNumber(number)) return refuse(c, 402, 'incorrect_number', 'Your card number is incorrect.')
    if (!(month >= 1 && month <= 12))
      return refuse(c, 402, 'invalid_expiry_month', "Your card's expiration month is invalid.")
    // Counts in months, so that a card is good through its last one: 3/30 gives 30 * 12 + 3 = 363,
    // and so does March 2030, since getMonth starts at 0. The negation catches NaN as well.
    if (!(year * 12 + month >= (today.getFullYear() % 100) * 12 + today.getMonth() + 1))
      return refuse(c, 402, 'invalid_expiry_year', "Your card's expiration year is invalid.")
    if (!/^\d{3,4}$/.test(form.get('card[cvc]') ?? ''))
      return refuse(c, 402, 'invalid_cvc', "Your card's security code is invalid.")
    const id = newId('pm')
    // Expiry and security code are checked and then dropped. A valid number that isn't among the
    // test cards is registered, too, and declined only on confirmation.
    methods.set(id, number)
    return c.json({ id, type: 'card' })
  })

  app.post(`${base}/v1/payment_intents`, async (c) => {
    const { form, refusal } = await readForm(c, [
      'amount',
      'currency',
      'payment_method',
      'payment_method_types[]',
      'receipt_email',
    ])
    if (!form) return refusal
    const amount = form.get('amount')
    const currency = form.get('currency') ?? ''
    if (!isCurrency(currency.toUpperCase()))
      return refuse(c, 400, 'invalid_currency', `Invalid currency: ${currency}.`, 'currency')
    const wrong = refuseAmount(c, amount, currency)
    if (wrong) return wrong
    const method = form.get('payment_method')
    // The method is optional at this point, but one that is named has to exist.
    if (method !== null && !methods.has(method)) return missing(c, 'PaymentMethod', method)
    // Made beforehand because the client secret begins with it.
    const id = newId('pi')
    const intent: Intent = {
      id,
      client_secret: `${id}_secret_${randomBytes(12).toString('hex')}`,
      amount: Number(amount),
      amount_received: 0,
      latest_charge: null,
      currency,
      payment_method: method,
      metadata: { attempt: form.get('metadata[attempt]') ?? '' },
      status: method === null ? 'requires_payment_method' : 'requires_confirmation',
      next_action: null,
    }
    intents.set(id, intent)
    return c.json(intent)
  })

  // Declared after a route that uses it, which works because routes run on requests, when
  // stripeRoutes has long finished. The same goes for unexpected.
  const missing = (c: Context, what: string, id: string) =>
    refuse(c, 404, 'resource_missing', `No such ${what}: '${id}'`)

  /** Whoever comes with the public key needs the payment's own secret, too. */
  const intentOf = (c: Context, clientSecret: string | null | undefined) => {
    // A wrong secret gives undefined just like an unknown id, so both end in the same 404. Passing
    // undefined as the secret reserves a route for the shop's key.
    const intent = intents.get(c.req.param('id') ?? '')
    const isShop = c.req.header('Authorization') === `Bearer ${keys.secret}`
    return intent && (isShop || clientSecret === intent.client_secret) ? intent : undefined
  }

  app.get(`${base}/v1/payment_intents/:id`, (c) => {
    const intent = intentOf(c, c.req.query('client_secret'))
    return intent ? c.json(intent) : missing(c, 'payment_intent', c.req.param('id'))
  })

  /** The shop changes the amount while nothing is charged. */
  app.post(`${base}/v1/payment_intents/:id`, async (c) => {
    const { form, refusal } = await readForm(c, ['amount'])
    if (!form) return refusal
    const intent = intentOf(c, undefined)
    if (!intent) return missing(c, 'payment_intent', c.req.param('id'))
    if (!intent.status.startsWith('requires_'))
      return unexpected(c, `This PaymentIntent's amount could not be updated: it is ${intent.status}.`)
    // Uses the intent's own currency, as the form may hold nothing but the amount.
    const wrong = refuseAmount(c, form.get('amount'), intent.currency)
    if (wrong) return wrong
    intent.amount = Number(form.get('amount'))
    return c.json(intent)
  })

  app.post(`${base}/v1/refunds`, async (c) => {
    const { form, refusal } = await readForm(c, ['payment_intent', 'amount'])
    if (!form) return refusal
    const intent = intents.get(form.get('payment_intent') ?? '')
    const amount = Number(form.get('amount'))
    const charge = intent?.latest_charge
    // An intent that hasn't been charged is answered like one that doesn't exist.
    if (!intent || !charge) return missing(c, 'payment_intent', form.get('payment_intent') ?? '')
    const wrong = refuseAmount(c, form.get('amount'), intent.currency)
    if (wrong) return wrong
    // In units: of 5000 received with 2000 refunded, asking for 3000 leaves 0, and charges loses
    // its entry; 3001 is refused before anything changes.
    const left = intent.amount_received - charge.amount_refunded - amount
    if (left < 0)
      return refuse(c, 400, 'charge_already_refunded', 'Refund amount is greater than unrefunded amount.')
    charge.amount_refunded += amount
    keepLeft(charges, intent.id, money(intent, left))
    const refund: Refund = { id: newId('re'), payment_intent: intent.id, amount, status: 'succeeded' }
    refunds.push(refund)
    return c.json(refund)
  })

  app.get(`${base}/v1/refunds`, (c) => {
    // Without payment_intent in the query nothing matches and the list is empty. Refunds are
    // stored oldest first and answered newest first.
    const data = refunds.filter((one) => one.payment_intent === c.req.query('payment_intent'))
    return c.json({ object: 'list', data: data.toReversed() })
  })

  app.post(`${base}/v1/payment_intents/:id/cancel`, (c) => {
    const intent = intentOf(c, undefined)
    if (!intent) return missing(c, 'payment_intent', c.req.param('id'))
    // Canceling twice is refused, too, not passed over in silence.
    if (intent.status === 'succeeded' || intent.status === 'canceled')
      return unexpected(
        c,
        `You cannot cancel this PaymentIntent because it has a status of ${intent.status}.`,
      )
    intent.status = 'canceled'
    return c.json(intent)
  })

  const unexpected = (c: Context, message: string) =>
    refuse(c, 400, 'payment_intent_unexpected_state', message)

  app.post(`${base}/v1/payment_intents/:id/confirm`, async (c) => {
    const { form, refusal } = await readForm(c, ['client_secret', 'payment_method', 'return_url'])
    if (!form) return refusal
    const intent = intentOf(c, form.get('client_secret'))
    if (!intent) return missing(c, 'payment_intent', c.req.param('id'))
    if (intent.status === 'succeeded' || intent.status === 'canceled')
      return unexpected(c, `This PaymentIntent's status is ${intent.status}: it can't be confirmed.`)
    // A method in the form goes before the one from creation. If neither is there, the empty id
    // finds no card and the answer is a 404.
    const method = form.get('payment_method') ?? intent.payment_method ?? ''
    const card = methods.get(method)
    if (card === undefined) return missing(c, 'PaymentMethod', method)
    intent.payment_method = method
    // A number that isn't listed gives undefined and ends in the last branch, as a declined card.
    const kind = cards[card]
    if (kind === 'good') succeed(intent)
    else if (kind === 'asks') {
      // The bank page is on the host that this request came to. The return address waits in
      // next_action until the shopper has answered.
      const url = new URL(`${base}/bank/${intent.id}`, c.req.url).href
      intent.status = 'requires_action'
      intent.next_action = {
        type: 'redirect_to_url',
        redirect_to_url: { url, return_url: form.get('return_url') ?? '' },
      }
    } else {
      // The intent stays open, so the shopper can try another card on the same one.
      Object.assign(intent, { status: 'requires_payment_method', payment_method: null })
      return refuse(c, 402, 'card_declined', 'Your card was declined.')
    }
    return c.json(intent)
  })

  app.get(`${base}/bank/:id`, (c) => {
    const intent = intents.get(c.req.param('id'))
    if (!intent) return missing(c, 'payment_intent', c.req.param('id'))
    const amount = unitsText('stripe', intent.amount, intent.currency.toUpperCase())
    const text = `Lantern Quay wants to charge your card with ${amount}.`
    return c.html(
      gatewayPage('Harbour Bank', 'Is this you?', text, [
        { label: 'Yes, pay', value: 'pass' },
        { label: 'No', value: 'fail' },
      ]),
    )
  })

  app.post(`${base}/bank/:id`, async (c) => {
    const intent = intents.get(c.req.param('id'))
    // Has to be read before next_action is cleared below. For an answered question, or a
    // confirmation without return_url, there is nowhere to go back to, hence the 404.
    const back = intent?.next_action?.redirect_to_url.return_url
    if (!intent || !back) return missing(c, 'payment_intent', c.req.param('id'))
    // An intent canceled meanwhile still has its next_action: it skips this block, and the shopper
    // returns with 'failed'.
    if (intent.status === 'requires_action') {
      // Whatever isn't 'pass' counts as a no.
      if ((await c.req.parseBody())['do'] === 'pass') succeed(intent)
      else Object.assign(intent, { status: 'requires_payment_method', payment_method: null })
      intent.next_action = null
    }
    const redirect_status = intent.status === 'succeeded' ? 'succeeded' : 'failed'
    const { id: payment_intent, client_secret: payment_intent_client_secret } = intent
    return c.redirect(
      withAnswer(back, { payment_intent, payment_intent_client_secret, redirect_status }),
      303,
    )
  })
}

const newId = (kind: string) => `${kind}_${randomBytes(12).toString('hex')}`

/** The last digit of a card's number follows from the others (Luhn). */
function isCardNumber(number: string): boolean {
  if (!/^\d{12,19}$/.test(number)) return false
  // Goes from the right, so the doubling hits the same digits whatever the length: the check digit
  // counts once, its neighbour twice. A double above 9 loses 9, which equals adding its digits: 8
  // gives 16, then 7. Eight pairs of "42" give 8 + 2 each, 80 in total, which ends in 0 and
  // passes.
  const sum = [...number].toReversed().reduce((total, digit, index) => {
    const value = Number(digit) * (index % 2 === 0 ? 1 : 2)
    return total + (value > 9 ? value - 9 : value)
  }, 0)
  return sum % 10 === 0
}
