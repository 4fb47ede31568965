import { Hono, type Context } from 'hono'
import { bodyLimit } from 'hono/body-limit'
import { cors } from 'hono/cors'
import type { GatewayName } from '../../src/common/tools/gatewayMoney.ts'
import { HOUR } from '../../src/common/tools/milliseconds.ts'
import { readBody } from '../http/body.ts'
import { record, text } from '../http/read.ts'
import { breakdown, Refusal } from '../http/Refusal.ts'
import type { Account, Fetch } from './gateway.ts'
import { Payments } from './Payments.ts'
import { paypal } from './paypal.ts'
import { razorpay } from './razorpay.ts'
import { memoryRecords, type Records } from './records.ts'
import { stripe } from './stripe.ts'
import { tap } from './tap.ts'

interface Options {
  accounts: Readonly<Record<GatewayName, Account>>
  /** Where the pages of PayPal and Tap lead back to. */
  returnUrl: (request: Request) => string
  tapReportUrl: string
  records?: Records
  /** Who asks, if that is known, so that nobody can ask, or begin payments, without end. Left out, anybody can. */
  visitorOf?: (c: Context) => string | undefined
  fetch?: Fetch
}

/** So many payments can begin within an hour at one address: many phones can share it. */
const MOST_BEGUN = 300

/**
 * So many requests are answered within a second at one address. Most of them ask a gateway, which refuses the whole shop
 * when it is asked some hundred times a second.
 */
const MOST_ASKED = 10

const UNKNOWN_VISITORS =
  'The web server before this one doesn’t tell who asks, so nobody is stopped who tries out stolen cards or asks without end. docs/payment-server.md has the line that it needs.'

/** In bytes: a thousand lines for PayPal. */
const LARGEST_CART = 200_000

/** The server that `docs/payment-server.md` describes, and what it has to do once an hour. */
export function createPaymentServer({
  accounts,
  returnUrl,
  tapReportUrl,
  records = memoryRecords(),
  visitorOf,
  fetch = globalThis.fetch,
}: Options) {
  const server = new Hono()
  // In browsers the app comes from the shop's address.
  server.use(cors())
  const asked = counter(1000)
  server.use((c, next) => {
    const visitor = visitorOf?.(c)
    // For a second only: it may be about money that has to go back.
    if (visitor !== undefined && asked(visitor) > MOST_ASKED)
      throw new Refusal(429, 'too_many_requests', 'Too many requests. Please try again.')
    return next()
  })
  const refuseLarge = () => {
    throw new Refusal(413, 'payment_too_large', 'The cart is too large to be paid for in the app.')
  }
  server.use(bodyLimit({ maxSize: LARGEST_CART, onError: refuseLarge }))
  server.onError((error, c) => {
    const refusal = error instanceof Refusal ? error : breakdown()
    if (refusal !== error) console.error(error)
    return c.json(refusal, refusal.status as 400)
  })
  const begun = counter(HOUR)
  /**
   * Thieves try out stolen cards where nobody counts. Counts only what is about to begin: whoever shares an address with them
   * can still end a payment, and get money back.
   */
  const count = (c: Context) => {
    if (!visitorOf) return
    const visitor = visitorOf(c)
    const times = begun(visitor)
    if (visitor === undefined && times === 1) console.warn(UNKNOWN_VISITORS)
    // One stranger could stop everybody if those who aren't told apart were counted as one.
    if (visitor !== undefined && times > MOST_BEGUN)
      throw new Refusal(429, 'payment_limit', 'Too many payments. Please try again in an hour.')
  }

  const cards = stripe(fetch, accounts.stripe)
  const wallets = paypal(fetch, accounts.paypal)
  /** Paid on a page of their own, or in a window. Each has a route where a payment begins. */
  const hosted = {
    paypal: wallets,
    tap: tap(fetch, accounts.tap, tapReportUrl),
    razorpay: razorpay(fetch, accounts.razorpay),
  }
  const payments = new Payments({ stripe: cards, ...hosted }, records)

  server.get('/payments/:id', (c) => {
    const id = c.req.param('id')
    return payments.inTurn(id, async () => c.json((await payments.find(id)) ?? {}))
  })

  server.post('/payments/:id/close', (c) => {
    const id = c.req.param('id')
    return payments.inTurn(id, async () => c.json((await payments.close(id)) ?? {}))
  })

  server.post('/payments/:id/return', (c) => {
    const id = c.req.param('id')
    return payments.inTurn(id, async () => c.json((await payments.giveBack(id)) ?? {}))
  })

  server.post('/payments/:id/order', async (c) => {
    const id = c.req.param('id')
    const body = await readBody(c)
    return payments.inTurn(id, async () => c.json(await payments.payOrder(id, body)))
  })

  server.post('/stripe/payment-intent', async (c) => {
    const body = await readBody(c)
    const id = text(body['id'])
    return payments.inTurn(id, async () => {
      // The shopper corrects the card, or tries again: it stays one payment.
      const old = await payments.keyOf(id)
      count(c)
      let client_secret = old && (await cards.secretOf(old, body))
      if (!client_secret) {
        const key = await cards.begin(body)
        await payments.begin(id, 'stripe', key)
        client_secret = await cards.secretOf(key, body)
      }
      return c.json({ success: true, client_secret })
    })
  })

  for (const name of Object.keys(hosted) as (keyof typeof hosted)[]) {
    server.post(`/${name}/payments/:id`, async (c) => {
      const id = c.req.param('id')
      const body = await readBody(c)
      return payments.inTurn(id, async () => {
        if ((await payments.keyOf(id)) !== undefined)
          throw new Refusal(409, 'payment_begun', 'This payment has begun already. Please try again.')
        count(c)
        const { key, ...answer } = await hosted[name].begin(id, body, returnUrl(c.req.raw))
        await payments.begin(id, name, key)
        return c.json(answer)
      })
    })
  }

  server.post('/paypal/payments/:id/execute', async (c) => {
    const id = c.req.param('id')
    const payer = text((await readBody(c))['payer_id'])
    return payments.inTurn(id, async () => {
      const key = await payments.keyOf(id)
      if (key !== undefined) await wallets.execute(key, payer)
      return c.json((await payments.find(id)) ?? {})
    })
  })

  /** Anybody could report something: it only has the server ask Tap. */
  server.post('/tap/report', async (c) => {
    const id = text(record((await readBody(c))['reference'])['order'])
    return payments.inTurn(id, async () => {
      await payments.look(id)
      return c.json({})
    })
  })

  return { server, tidy: () => payments.tidy() }
}

/** Counts how often each visitor has done something, and begins anew after `period`. */
function counter(period: number) {
  const counts = new Map<string | undefined, number>()
  let end = 0
  return (visitor: string | undefined): number => {
    if (Date.now() >= end) {
      counts.clear()
      end = Date.now() + period
    }
    const times = (counts.get(visitor) ?? 0) + 1
    counts.set(visitor, times)
    return times
  }
}
