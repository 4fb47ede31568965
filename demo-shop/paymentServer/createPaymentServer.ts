import { Hono } from 'hono'
import { cors } from 'hono/cors'
import { readBody } from '../server/http/body.ts'
import { text } from '../server/http/read.ts'
import { breakdown, Refusal } from '../server/http/Refusal.ts'
import type { Account, Fetch, Gateway, Paid } from './gateway.ts'
import { paypal } from './paypal.ts'
import { razorpay } from './razorpay.ts'
import { stripe } from './stripe.ts'
import { tap } from './tap.ts'

interface Options {
  accounts: Record<'stripe' | 'paypal' | 'tap' | 'razorpay', Account>
  /** Where Tap reports to. */
  tapReportUrl: string
  fetch?: Fetch
}

/** What the app has begun, by the id of its attempt to order. */
interface Payment {
  gateway: Gateway
  key: string
}

/**
 * The server that `docs/payment-server.md` describes. Every answer about a payment waits for the one before, or a payment
 * could be closed and taken at once. A real one keeps `payments` and `closed` in a database.
 */
export function createPaymentServer({ accounts, tapReportUrl, fetch = globalThis.fetch }: Options): Hono {
  const server = new Hono()
  // In browsers the app comes from the shop's address.
  server.use(cors())
  server.onError((error, c) => {
    const refusal = error instanceof Refusal ? error : breakdown()
    if (refusal !== error) console.error(error)
    return c.json(refusal, refusal.status as 400)
  })
  const payments = new Map<string, Payment>()
  const closed = new Set<string>()
  const turns = new Map<string, Promise<unknown>>()

  const inTurn = <Answer>(id: string, work: () => Promise<Answer>): Promise<Answer> => {
    const turn = (turns.get(id) ?? Promise.resolve()).then(work)
    turns.set(
      id,
      turn.catch(() => {}),
    )
    return turn
  }
  const keep = (id: string, gateway: Gateway, key: string): void => void payments.set(id, { gateway, key })
  const checkNew = (id: string): void => {
    if (!/^[\w-]{16,}$/.test(id)) throw new Refusal(400, 'invalid_id', 'The payment has no id.')
    if (closed.has(id) || payments.has(id)) throw hasEnded()
  }
  const keyOf = (id: string): string => {
    const payment = payments.get(id)
    if (!payment || closed.has(id)) throw hasEnded()
    return payment.key
  }
  const find = async (id: string): Promise<Paid | undefined> => {
    const payment = payments.get(id)
    return closed.has(id) ? undefined : payment?.gateway.find(payment.key)
  }
  /** The money can still come in while the gateway is told. */
  const end = async (id: string): Promise<Paid | undefined> => {
    const payment = payments.get(id)
    if (closed.has(id) || !payment) return undefined
    try {
      await payment.gateway.close(payment.key)
      return undefined
    } catch (error) {
      const paid = await find(id)
      if (!paid) throw error
      return paid
    }
  }

  server.get('/payments/:id', (c) => {
    const id = c.req.param('id')
    return inTurn(id, async () => c.json((await find(id)) ?? {}))
  })

  server.post('/payments/:id/close', (c) => {
    const id = c.req.param('id')
    return inTurn(id, async () => {
      const paid = (await find(id)) ?? (await end(id))
      if (!paid) closed.add(id)
      return c.json(paid ?? {})
    })
  })

  const cards = stripe(fetch, accounts.stripe)
  server.post('/stripe/payment-intent', async (c) => {
    const body = await readBody(c)
    const id = text(body['id'])
    return inTurn(id, async () => {
      // The shopper corrects the card, or tries again: it stays one payment.
      if (!payments.has(id)) {
        checkNew(id)
        keep(id, cards, await cards.begin(body))
      }
      return c.json({ success: true, client_secret: await cards.secretOf(keyOf(id)) })
    })
  })

  const wallets = paypal(fetch, accounts.paypal)
  const charges = tap(fetch, accounts.tap, tapReportUrl)
  const hosted = { paypal: wallets, tap: charges, razorpay: razorpay(fetch, accounts.razorpay) }
  for (const [name, gateway] of Object.entries(hosted)) {
    server.post(`/${name}/payments/:id`, async (c) => {
      const id = c.req.param('id')
      const body = await readBody(c)
      return inTurn(id, async () => {
        checkNew(id)
        const { key, ...answer } = await gateway.begin(id, body)
        keep(id, gateway, key)
        return c.json(answer)
      })
    })
  }

  server.post('/paypal/payments/:id/execute', async (c) => {
    const id = c.req.param('id')
    const payer = text((await readBody(c))['payer_id'])
    return inTurn(id, async () => {
      await wallets.execute(keyOf(id), payer)
      return c.json((await find(id)) ?? {})
    })
  })

  server.post('/tap/report', async (c) => {
    const key = text((await readBody(c))['id'])
    const [id = ''] = [...payments].find(([, payment]) => payment.key === key) ?? []
    return inTurn(id, async () => {
      // Anybody could report something: only Tap's own answer counts.
      if (closed.has(id) && (await charges.find(key))) await charges.payBack(key)
      return c.json({})
    })
  })
  return server
}

const hasEnded = () => new Refusal(409, 'payment_closed', 'This payment has ended. Please try again.')
