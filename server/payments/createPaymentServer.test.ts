import { mkdtemp, readdir, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import type { GatewayName } from '../../src/common/tools/gatewayMoney.ts'
import { createPaymentServer } from './createPaymentServer.ts'
import { fileRecords } from './fileRecords.ts'
import { references, TestGateway } from './testGateway.ts'
import { visitorOf } from './visitorOf.ts'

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
    visitorOf,
    fetch,
  })
  const post = async (path: string, body = {}, remoteAddress = '2001:db8::1', header?: string) => {
    const headers = header === undefined ? undefined : { 'X-Forwarded-For': header }
    const message = { method: 'POST', body: JSON.stringify(body), headers }
    const reply = await server.request(path, message, { incoming: { socket: { remoteAddress } } })
    return { status: reply.status, body: (await reply.json()) as Record<string, unknown> }
  }
  return { server, post, tidy, give: (path: string, body = {}) => post(`/payments/${id}/${path}`, body) }
}

let folder: string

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

  it('goes back after a day without an order, as soon as the gateway lets it, and is forgotten after a year', async () => {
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
    vi.setSystemTime(Date.now() + 365 * 24 * hour)
    for (const _ of [1, 2]) await server.tidy()
    expect(await readdir(folder)).toEqual([])
  })
})

/** Begins a payment at a gateway, which then is in the state of the test. */
async function beginAt(name: GatewayName, status: string) {
  const gateway = new TestGateway(name)
  const server = open(gateway.fetch)
  const path = name === 'stripe' ? '/stripe/payment-intent' : `/${name}/payments/${id}`
  const begin = () => server.post(path, { id, amount: '5030', currencyCode: 'AED' })
  await begin()
  gateway.status = status
  return { gateway, begin, ...server }
}

const closed = [200, {}]
const paidThere = [200, { amount: 50.3, currency: 'AED' }]

it.each([
  ['stripe', 'requires_payment_method', closed],
  ['stripe', 'requires_confirmation', closed],
  ['stripe', 'requires_action', closed],
  // By the owner, or by the app, which hasn't heard the answer.
  ['stripe', 'canceled', closed],
  ['stripe', 'processing', [400, {}]],
  ['stripe', 'succeeded', paidThere],
  // Nothing is charged before it is executed, and PayPal forgets what nobody approves.
  ['paypal', 'not executed', closed],
  ['paypal', 'forgotten', closed],
  ['paypal', 'denied', closed],
  ['paypal', 'refunded', closed],
  ['paypal', 'pending', [409, { code: 'payment_pending' }]],
  ['paypal', 'completed', paidThere],
  // Nobody can close these two: what still comes in goes back.
  ['tap', 'INITIATED', closed],
  ['tap', 'ABANDONED', closed],
  ['tap', 'CANCELLED', closed],
  ['tap', 'DECLINED', closed],
  ['tap', 'TIMEDOUT', closed],
  ['tap', 'VOID', closed],
  ['tap', 'CAPTURED', paidThere],
  ['razorpay', 'created', closed],
  ['razorpay', 'failed', closed],
  ['razorpay', 'refunded', closed],
  ['razorpay', 'authorized', paidThere],
  ['razorpay', 'captured', paidThere],
] as const)('closes a payment unless its money has come or may come: %s, %s', async (name, state, answer) => {
  const { give } = await beginAt(name, state)
  const { status, body } = await give('close')
  expect([status, body]).toMatchObject(answer)
  if (answer === closed) expect(body).toEqual({})
})

it.each([
  ['nothing', {}],
  ['only later ones', { refunds: [{ charge_id: 'chg_2', status: 'REFUNDED', amount: 5 }] }],
])(
  'takes a payment of Tap where that lists %s of its refunds, but pays back only once then',
  async (_, list) => {
    const { gateway, give, tidy } = await beginAt('tap', 'CAPTURED')
    gateway.otherRefunds = list
    const order = { ...shopOrder, reference: references.tap, total: 40.1 }
    for (const _ of [1, 2]) {
      // The shop hasn't heard the first answer.
      expect((await give('order', order)).status).toBe(200)
      vi.setSystemTime(Date.now() + hour)
      await tidy()
    }
    expect(gateway.refunds).toEqual([{ status: 'succeeded', amount: 10.2 }])
  },
)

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

describe.each([
  ['stripe', 'succeeded'],
  ['paypal', 'completed'],
  ['tap', 'CAPTURED'],
  ['razorpay', 'captured'],
] as const)('money at %s', (name, status) => {
  it('buys nothing once the owner has paid it back there, unless that has failed', async () => {
    const { give, gateway } = await beginAt(name, status)
    gateway.refunds = [{ status: 'failed', amount: 50.3 }]
    expect((await give('close')).body).toMatchObject({ amount: 50.3 })
    gateway.refunds.push({ status: 'succeeded', amount: 50.3 })
    expect((await give('order', { ...shopOrder, reference: references[name] })).status).toBe(402)
    expect(await give('close')).toEqual({ status: 200, body: {} })
  })

  const troubles = ['no', 'lost on the way', 'its answer lost', 'failed', 'failed later'] as const
  it.each(
    troubles.flatMap((trouble) => [['order', 10.2, trouble] as const, ['return', 50.3, trouble] as const]),
  )('goes back once (%s, %f, trouble: %s)', async (path, amount, trouble) => {
    const { gateway, give, tidy } = await beginAt(name, status)
    gateway.trouble = trouble === 'failed later' ? 'no' : trouble
    await give(path, { ...shopOrder, reference: references[name], total: 40.1 })
    // The gateway may not tell of it at once.
    await tidy()
    expect(gateway.refunds.length).toBe(trouble === 'lost on the way' ? 0 : 1)
    if (trouble === 'failed later') gateway.refunds = [{ status: 'failed', amount }]
    for (const _ of [1, 2, 3]) {
      vi.setSystemTime(Date.now() + hour)
      await tidy()
    }
    const sent = gateway.refunds.filter((refund) => refund.status !== 'failed')
    expect(sent).toEqual([{ status: 'succeeded', amount }])
  })
})

it.each([
  // Where prices include taxes, rounding may cost a cent.
  ['AED', 50.5, 50.51, 200, []],
  ['AED', 50.5, 50.52, 402, []],
  ['AED', 50.5, 50.49, 200, [0.01]],
  // PayPal takes whole forints.
  ['HUF', 635, 635.25, 200, []],
  ['HUF', 635, 636.25, 402, []],
  ['HUF', 635, 425.25, 200, [210]],
])(
  'takes from PayPal %s %f for an order of %f: %i, and %j goes back',
  async (currency, amount, total, ...end) => {
    const { gateway, give } = await beginAt('paypal', 'completed')
    Object.assign(gateway, { amount, currency })
    const { status } = await give('order', { order: '17', reference: references.paypal, total, currency })
    expect([status, gateway.refunds.map((refund) => refund.amount)]).toEqual(end)
  },
)

it('sends back what Razorpay only held, once the owner has taken it there', async () => {
  const { gateway, give, tidy } = await beginAt('razorpay', 'authorized')
  expect((await give('return')).body).toMatchObject({ amount: 50.3 })
  vi.setSystemTime(Date.now() + 40 * hour)
  await tidy()
  expect(gateway.refunds).toEqual([])
  gateway.status = 'captured'
  vi.setSystemTime(Date.now() + 40 * hour)
  await tidy()
  expect(gateway.refunds).toMatchObject([{ amount: 50.3 }])
})

it('begins anew with a card whose payment the owner has cancelled meanwhile', async () => {
  const { gateway, begin, give } = await beginAt('stripe', 'canceled')
  await begin()
  gateway.status = 'succeeded'
  expect((await give('close')).body).toMatchObject({ amount: 50.3 })
})

it.each(['paypal', 'tap', 'razorpay'] as const)(
  'begins a payment at %s once: the money of the first would be forgotten',
  async (name) => {
    const { begin } = await beginAt(name, '')
    expect((await begin()).status).toBe(409)
  },
)

it('keeps nothing that a stranger makes up', async () => {
  const { post, give } = open()
  expect((await post('/payments/..%2F..%2Fetc/close')).status).toBe(400)
  expect((await post('/tap/report', 'x'.repeat(1e6))).status).toBe(413)
  await give('close')
  expect(await readdir(folder)).toEqual([])
  // The request that begins it was still on its way.
  expect((await post('/stripe/payment-intent', { id })).status).toBe(409)
  for (let i = 0; i < 1000; i++) await post(`/payments/one-of-a-thousand-${i}/close`, {}, nginx)
  expect((await post('/stripe/payment-intent', { id })).status).toBe(200)
})

const nginx = '127.0.0.1'
const stranger = '203.0.113.7'
const other = '203.0.113.8'
/** Servers of the owner that a request can pass. */
const own = '10.0.0.2, 192.168.1.2, 100.64.0.2, fd00::2, fe80::2'
const docker = '::ffff:172.17.0.1'
/** Where payments begin. */
const starts = [
  'stripe/payment-intent',
  `paypal/payments/${id}`,
  `tap/payments/${id}`,
  `razorpay/payments/${id}`,
]

it.each<[string, string, (i: number) => string | undefined, string, string?]>([
  ['a web server that writes the header anew', nginx, () => stranger, nginx, other],
  ['one that adds to it', nginx, (i) => `198.51.100.${i % 256}, ${stranger}`, nginx, other],
  ['one that adds the port, too', nginx, (i) => `${stranger}:${i}`, nginx, other],
  ['some, one behind the other', docker, () => `${stranger}, ${own}`, docker, `${other}, ${own}`],
  ['no web server', stranger, (i) => `198.51.100.${i % 256}`, other],
  ['long addresses', '::1', (i) => `2001:db8::${i}:0:0:1`, '::1', '2001:db8:0:100::1'],
  ['such with a port', '::1', (i) => `[2001:db8:0:${i % 100}::1]:${i}`, '::1', '2001:db8:0:100::1'],
])(
  'stops who begins payments, or asks, without end, and nobody else: %s',
  async (_, from, header, next, nextHeader) => {
    isOpen = false
    const { post } = open()
    let times = 0
    const begin = (address: string, forwarded?: string) => {
      vi.setSystemTime(Date.now() + 1000)
      return post(`/${starts[times++ % starts.length]}`, { id }, address, forwarded)
    }
    const giveBack = async (address: string, forwarded?: string) =>
      (await post(`/payments/${id}/return`, {}, address, forwarded)).status
    for (let i = 0; i < 300; i++) expect((await begin(from, header(i))).status).toBe(400)
    expect((await begin(from, header(300))).status).toBe(429)
    expect((await begin(next, nextHeader)).status).toBe(400)
    vi.setSystemTime(Date.now() + 1000)
    for (let i = 0; i < 10; i++) expect(await giveBack(from, header(i))).toBe(200)
    expect([await giveBack(from, header(10)), await giveBack(next, nextHeader)]).toEqual([429, 200])
    vi.setSystemTime(Date.now() + 1000)
    expect(await giveBack(from, header(11))).toBe(200)
  },
)

it('stops nobody where the web server tells nobody apart, and says so', async () => {
  isOpen = false
  const warn = vi.spyOn(console, 'warn').mockReturnValue()
  const { post } = open()
  for (let i = 0; i < 400; i++) expect((await post('/stripe/payment-intent', { id }, nginx)).status).toBe(400)
  expect(warn.mock.calls).toEqual([[expect.stringContaining('docs/payment-server.md')]])
})
