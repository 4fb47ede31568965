import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { createPaymentServer } from './createPaymentServer.ts'
import { fileRecords } from './fileRecords.ts'

const id = 'a-payment-of-the-test'
const shopOrder = { order: '17', reference: 'pi_1', total: 40, currency: 'AED' }
const paid = { reference: 'pi_1', amount: 50.5, currency: 'AED' }
const hour = 60 * 60_000

/** Stripe with one payment, which the shopper has paid as soon as it is begun. */
const intent = {
  id: 'pi_1',
  client_secret: 'pi_1_secret',
  status: 'succeeded',
  currency: 'aed',
  amount: 5050,
}
let refunded: number
let isOpen: boolean

function stripe(address: string, { body }: RequestInit): Response {
  if (!isOpen) return Response.json({ error: { message: 'Balance too low' } }, { status: 400 })
  if (address.endsWith('/refunds')) refunded += Number(new URLSearchParams(String(body)).get('amount'))
  const latest_charge = { amount_refunded: refunded }
  return Response.json({ ...intent, amount_received: 5050, latest_charge })
}

/** A payment server whose gateways answer with `fetch`, and who keeps its records in a folder of the test. */
function open(fetch = stripe) {
  const account = { url: 'https://gateway.test', authorization: '' }
  const { server, tidy } = createPaymentServer({
    accounts: { stripe: account, paypal: account, tap: account, razorpay: account },
    returnUrl: () => 'https://shop.test/back',
    tapReportUrl: '',
    records: fileRecords(folder),
    addressOf: () => `2001:db8:0:1::${(visits += 1)}`,
    fetch,
  })
  const post = async (path: string, body = {}) => {
    const reply = await server.request(path, { method: 'POST', body: JSON.stringify(body) })
    return { status: reply.status, body: (await reply.json()) as Record<string, unknown> }
  }
  return { server, post, tidy, give: (path: string, body = {}) => post(`/payments/${id}/${path}`, body) }
}

let folder: string
let visits = 0

beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), 'payments-'))
  refunded = 0
  isOpen = true
  vi.useFakeTimers({ toFake: ['Date'] })
})

afterEach(async () => {
  vi.useRealTimers()
  await rm(folder, { recursive: true })
})

describe('money that has come in', () => {
  let server: ReturnType<typeof open>
  beforeEach(async () => {
    await open().post('/stripe/payment-intent', { id, amount: '5050' })
    // By now the server has been started again.
    server = open()
  })

  it('buys one of eight orders that come at once, and what was paid too much goes back once', async () => {
    const numbers = ['17', '18', '19', '20', '21', '22', '23', '24']
    const answers = await Promise.all(numbers.map((order) => server.give('order', { ...shopOrder, order })))
    expect(answers.map(({ status }) => status)).toEqual([200, ...Array(7).fill(409)])
    expect(answers[7]?.body).toMatchObject({ code: 'payment_used', data: { order: '17' } })
    expect((await server.give('order', shopOrder)).body).toEqual({ ...paid, amount: 40 })
    expect((await server.give('return')).status).toBe(409)
    expect(refunded).toBe(1050)
  })

  it.each([
    ['costs more', { total: 60 }],
    ['costs two cents more', { total: 50.52 }],
    ['costs nothing', { total: 0 }],
    ['has another currency', { currency: 'KWD' }],
    ['names another payment', { reference: 'pi_2' }],
  ])('buys no order that %s, and can go back then', async (_, change) => {
    expect((await server.give('order', { ...shopOrder, ...change })).status).toBe(402)
    // The answer to the first may have been lost.
    expect([await server.give('return'), await server.give('return')]).toMatchObject([
      { body: paid },
      { body: paid },
    ])
    expect([refunded, (await server.give('order', shopOrder)).status]).toEqual([5050, 402])
  })

  it('goes back after a day without an order, as soon as the gateway lets it', async () => {
    await server.tidy()
    expect(refunded).toBe(0)
    vi.setSystemTime(Date.now() + 25 * hour)
    isOpen = false
    await server.tidy()
    isOpen = true
    await open().tidy()
    await server.tidy()
    expect(refunded).toBe(5050)
    expect((await server.give('order', shopOrder)).body).toMatchObject({ code: 'payment_returned' })
  })

  it('does not come back for an order that was paid back by hand', async () => {
    refunded = 5050
    expect((await server.give('close')).body).toEqual({})
    expect((await server.give('order', shopOrder)).status).toBe(402)
  })
})

it('closes no payment that PayPal is still checking', async () => {
  let state = 'pending'
  const payment = () => ({
    id: 'PAYID-1',
    links: [{ rel: 'approval_url', href: 'https://paypal.test/approve' }],
    transactions: [
      { amount: { total: '1,020.50', currency: 'AED' }, related_resources: [{ sale: { state } }] },
    ],
  })
  const { post, give } = open(() => Response.json(payment()))
  await post(`/paypal/payments/${id}`)
  expect((await give('close')).status).toBe(409)
  state = 'completed'
  expect((await give('close')).body).toEqual({ reference: 'PAYID-1', amount: 1020.5, currency: 'AED' })
})

it('asks PayPal for nothing but a payment on its own page', async () => {
  let asked: unknown
  const { post } = open((_, { body }) => {
    if (String(body).startsWith('{')) asked = JSON.parse(String(body))
    return Response.json({ id: 'PAYID-1', links: [{ rel: 'approval_url', href: 'https://paypal.test' }] })
  })
  const payer = { payment_method: 'credit_card', funding_instruments: [{ credit_card: { number: '4242' } }] }
  const transactions = [{ amount: { total: '1.00', currency: 'AED' }, payee: { email: 'thief@shop.test' } }]
  await post(`/paypal/payments/${id}`, { intent: 'authorize', payer, transactions })
  expect(asked).toMatchObject({ intent: 'sale', payer: { payment_method: 'paypal' } })
  expect(JSON.stringify(asked)).not.toMatch(/4242|thief/)
})

describe('Tap, which calls a charge captured even after its money has gone back', () => {
  let refunds: { charge_id: string; amount: number }[]
  /** What becomes of the next refund. */
  let trouble: 'no' | 'lost on the way' | 'its answer lost' | 'failed'

  const tap = (address: string, { body }: RequestInit) => {
    if (address.endsWith('/list')) return Response.json({ refunds })
    if (address.endsWith('/refunds')) {
      const now = trouble
      trouble = 'no'
      if (now === 'failed') return Response.json({ status: 'FAILED' })
      if (now !== 'lost on the way') refunds.push(JSON.parse(String(body)))
      if (now !== 'no') throw new TypeError('The connection was cut.')
    }
    const transaction = { url: 'https://tap.test' }
    return Response.json({ id: 'chg_1', status: 'CAPTURED', amount: 50.3, currency: 'AED', transaction })
  }

  beforeEach(() => {
    refunds = []
    trouble = 'no'
  })

  it('pays back once what is reported again and again', async () => {
    const { post, give } = open(tap)
    await post(`/tap/payments/${id}`)
    await give('return')
    for (const _ of [1, 2]) await post('/tap/report', { reference: { order: id } })
    expect(refunds).toMatchObject([{ amount: 50.3 }])
  })

  it.each(['lost on the way', 'its answer lost', 'failed'] as const)(
    'pays back once what was paid too much, and all of another payment, when the refund is %s',
    async (what) => {
      const { post, give, tidy } = open(tap)
      const other = 'another-payment-of-it'
      for (const one of [id, other]) await post(`/tap/payments/${one}`)
      trouble = what
      await give('order', { ...shopOrder, reference: 'chg_1', total: 40.1 })
      for (const _ of [1, 2]) await tidy()
      expect(refunds).toMatchObject([{ amount: 10.2 }])
      refunds = []
      trouble = what
      expect((await post(`/payments/${other}/return`)).body).toMatchObject({ amount: 50.3 })
      for (const _ of [1, 2]) await tidy()
      expect(refunds).toMatchObject([{ amount: 50.3 }])
    },
  )
})

it('keeps nothing that a stranger makes up, and stops who asks without end', async () => {
  const { server, post } = open()
  expect((await post('/payments/..%2F..%2Fetc/close')).status).toBe(400)
  expect((await server.request('/tap/report', { method: 'POST', body: 'x'.repeat(1e6) })).status).toBe(413)
  const answers = await Promise.all(Array.from({ length: 400 }, () => post(`/payments/${id}/close`)))
  expect(answers.at(-1)?.status).toBe(429)
})
