import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { paymentReturnItem } from '@/common/config'
import { readCurrency } from '@/common/config/readCurrency'
import { withSettings } from '@/common/config/withSettings'
import { DAY, HOUR, MINUTE } from '@/common/tools/milliseconds'
import { pause } from '@/common/tools/pause'
import { S } from '@/messages/S'
import { AddonsOption } from '@/entities/AddonsOption'
import { Product } from '@/entities/Product'
import { hideNotices } from '@/kit/notices/hideNotices'
import { noticeBoard } from '@/kit/notices/noticeBoard'
import type { ShopPage } from '@/widgets/webPage/ShopPageScreen'
import { changeMeanwhile, type Meanwhile } from '@/../demo-shop/server/meanwhile.ts'
import { orderAttempts } from './orderAttempt'
import { OrderPlacement } from './OrderPlacement'
import {
  arrive,
  closeTestShop,
  here,
  openTestShop,
  openWindow,
  orders,
  settle,
  shop,
  type Way,
  Window,
} from './testShop'
import { shopper as cardOwner } from './testStripe'

type Gateway = Extract<Way, 'stripe' | 'paypal' | 'tap' | 'razorpay'>
type Deed = 'pays' | 'leaves' | 'fails' | 'stays'

/** What the shopper does in the page, the sheet or the form of the gateway. */
let deed: Deed

vi.mock('@/widgets/webPage/openShopPage', () => ({ openShopPage: (page: ShopPage<unknown>) => visit(page) }))
vi.mock('@/widgets/payment/stripe/stripeGateway', async () => import('./testStripe'))

/** The last page that a gateway or a bank has shown. */
let page: string

/** Presses a button there: the first one pays, the second fails. Answers the address of the next page. */
async function press(url: string, button: 0 | 1): Promise<string> {
  const shown = await fetch(url)
  // The shop's website opens its page once, and goes on at another address.
  page = shown.url
  const text = await shown.text()
  const names = [...text.matchAll(/name="do" value="(\w+)"/g)].map(([, name = '']) => name)
  const body = new URLSearchParams({ do: names[button] ?? expect.fail(text) })
  return (await fetch(page, { method: 'POST', body })).url
}

/** What happens in the shop while the shopper is at the gateway. */
let meanwhile: Meanwhile

async function visit({ url, readAddress }: ShopPage<unknown>) {
  page = url
  changeMeanwhile(shop.memory, meanwhile)
  if (deed === 'stays')
    return new Promise<undefined>((close) => vi.stubGlobal('history', { back: () => close(undefined) }))
  return deed === 'leaves' ? undefined : readAddress?.(await press(url, deed === 'pays' ? 0 : 1))
}

interface Sheet {
  order_id: string
  amount: number
  handler: () => void
  modal: { ondismiss: () => void }
}

class Razorpay {
  #options: Sheet

  constructor(options: Sheet) {
    this.#options = options
  }

  close() {}

  async open() {
    const { order_id, amount, handler, modal } = this.#options
    page = `http://localhost/outside/razorpay/sheet/${order_id}?amount=${amount}`
    changeMeanwhile(shop.memory, meanwhile)
    if (deed !== 'leaves') await press(page, deed === 'pays' ? 0 : 1)
    if (deed === 'pays') handler()
    else modal.ondismiss()
  }
}

const cards = {
  good: '4242 4242 4242 4242',
  /** Its bank wants to know whether it is really the shopper. */
  asked: '4000 0027 6000 3184',
  declined: '4000 0000 0000 0002',
}

function decide(next: Deed) {
  deed = next
  cardOwner.cardNumber = { pays: cards.asked, leaves: '', fails: cards.declined, stays: '' }[next]
}

beforeEach(async () => {
  await openTestShop()
  vi.stubGlobal('Razorpay', Razorpay)
  meanwhile = {}
  cardOwner.types = () => changeMeanwhile(shop.memory, meanwhile)
  decide('pays')
})

afterEach(closeTestShop)

/** The request by which the app hears that money has come. */
const lastAnswer: Record<Gateway, string> = {
  stripe: '/confirm',
  paypal: '/execute',
  tap: '/close',
  razorpay: '/close',
}

const outcome = (window: Window) => [orders().length, shop.memory.charges.size, window.hasCart]
const nothing = [0, 0, true]
const done = [1, 1, false]

describe.each<Gateway>(['stripe', 'paypal', 'tap', 'razorpay'])('%s', (way) => {
  let window: Window
  beforeEach(async () => void (window = await settle(arrive(way))))

  it.each(['AED', 'HUF'])(
    'takes what the order costs, with extras, a coupon and points: %s',
    async (code) => {
      const { cart } = window.models
      const product = cart.lines[0]?.product ?? expect.fail()
      const ribbon = new AddonsOption({ parent: 'Gift wrap', label: 'Ribbon', price: 5 })
      let order: unknown
      shop.memory.catalogue = {
        ...shop.memory.catalogue,
        shop: { ...shop.memory.catalogue.shop, currency: code },
      }
      await withSettings({ advancedSettings: { DefaultCurrency: readCurrency(code, '') } }, async () => {
        await settle(
          here.run(window, async () => {
            cart.addProductToCart({
              product: new Product({
                ...product,
                name: 'A very long name '.repeat(20),
                addonsOptions: [ribbon],
              }),
              quantity: 3,
            })
            await cart.coupon.applyCoupon('tenth')
            cart.setRewardTotal(3.3)
            await pause(1000)
          }),
        )
        order = await settle(window.tap())
      })
      const total = (orders()[0]?.totals.total ?? 0) / 100
      const charge = way === 'paypal' && code === 'HUF' ? Math.floor(total) : total
      expect(order).toMatchObject({ status: 'processing', total: charge })
      expect([outcome(window), [...shop.memory.charges.values()]]).toEqual([done, [charge]])
    },
  )

  it.each<Deed>(['leaves', 'fails'])(
    'orders nothing when the shopper %s, and can be paid then',
    async (what) => {
      decide(what)
      expect(await settle(window.tap())).toBeUndefined()
      expect(outcome(window)).toEqual(nothing)
      decide('pays')
      await settle(window.tap())
      expect(outcome(window)).toEqual(done)
    },
  )

  it('charges once when the answer gets lost', async () => {
    cardOwner.cardNumber = cards.good
    shop.trouble.fail({ path: lastAnswer[way], cut: true, when: 'after' })
    await settle(window.insist())
    expect(outcome(window)).toEqual(done)
  })

  it.each(['before', 'after'] as const)(
    'pays for its order once when the shop can’t reach the payment server, or hears no answer (%s)',
    async (when) => {
      shop.trouble.fail({ path: 'servers/outside/payments', status: 503, when })
      await settle(window.insist())
      expect([outcome(window), orders()[0]?.status]).toEqual([done, 'processing'])
    },
  )

  it('gives up a gateway that does not answer, and can be paid then', async () => {
    const start = way === 'stripe' ? '/payment-intent' : `${way}/payments/`
    shop.trouble.delay(600_000, start)
    const tapped = Date.now()
    await settle(window.tap())
    expect(Date.now() - tapped).toBeLessThan(100_000)
    shop.trouble.delay(0, start)
    await settle(window.insist())
    expect(outcome(window)).toEqual(done)
  })

  it('sends the money back when the shop refuses the order, and can be paid again', async () => {
    shop.trouble.fail({ path: 'plumo_order/create', status: 400, message: 'Closed' })
    expect(await settle(window.tap())).toBe('Closed')
    const { payment } = window.models
    expect([outcome(window), payment.news]).toMatchObject([nothing, { state: 'returned', reason: 'Closed' }])
    expect(await settle(window.tap())).toMatchObject({ status: 'processing' })
    expect([outcome(window), payment.news]).toEqual([done, undefined])
  })

  it('sends it back later when it can’t at first, although another payment was tried since', async () => {
    shop.trouble.fail({ path: 'plumo_order/create', status: 400, message: 'Closed' })
    shop.trouble.fail({ path: '/return', status: 503, times: 2 })
    await settle(window.tap())
    expect(window.models.payment.news).toMatchObject({ state: 'returning' })
    const [{ order } = expect.fail()] = await orderAttempts.load('2')
    expect(Object.keys(order)).not.toContain('billing')
    decide('leaves')
    await settle(window.tap())
    const next = await settle(openWindow(way))
    expect([outcome(next), next.models.payment.news?.state]).toEqual([nothing, 'returned'])
  })

  it('keeps only what the order costs when that has fallen while the money came', async () => {
    const charged = window.models.cart.getTotal()
    cardOwner.cardNumber = cards.good
    shop.trouble.delay(5000, lastAnswer[way], 'after')
    const tapped = window.tap()
    await settle(pause(4500))
    changeMeanwhile(shop.memory, { product: { name: 'Tea', price: 5 } })
    const order = await settle(tapped)
    const total = (orders()[0]?.totals.total ?? 0) / 100
    expect(order).toMatchObject({ status: 'processing', total, charged })
    expect([...shop.memory.charges.values()]).toEqual([total])
  })

  /** The first two ask the app before they take the money, the others have it by then. */
  const isAsked = way === 'stripe' || way === 'paypal'
  it.each<[what: string, change: Meanwhile, isOrdered: boolean, says?: string]>([
    ['costs less', { product: { name: 'Tea', price: 5 } }, way !== 'paypal', S.totalChanged],
    ['costs more', { shipping: 30 }, way === 'stripe', S.totalChanged],
    ['is sold out', { product: { name: 'Tea', stock: 0 } }, false, `${S.outOfStock}: Tea`],
    ['can no longer be paid so', { payment: ['cod'] }, false, S.paymentMethodGone],
    ['belongs to somebody who is signed out', { signOut: true }, !isAsked, S.signedOutByShop],
  ])(
    'charges what is ordered, or nothing, when that %s since the gateway opened',
    async (_, change, isOrdered, says) => {
      meanwhile = change
      const answer = await settle(window.tap())
      if (!isOrdered && (isAsked || change.shipping)) expect(answer).toBe(says)
      if (!isAsked && change.signOut) {
        const { payment, user } = window.models
        expect([answer, payment.news?.state]).toEqual([S.paidSignIn, 'paid'])
        await settle(here.run(window, () => user.login({ username: 'ann', password: 'secret' })))
        await settle(here.run(window, () => new OrderPlacement(window.models).resume()))
      }
      const totals = orders().map(({ totals }) => totals.total / 100)
      expect([orders().length, [...shop.memory.charges.values()]]).toEqual([Number(isOrdered), totals])
    },
  )

  it('finds the money over which the app was closed, whatever is chosen next', async () => {
    cardOwner.cardNumber = cards.good
    shop.trouble.delay(5000, lastAnswer[way], 'after')
    void window.tap()
    await settle(pause(3000))
    window.close()
    shop.trouble.delay(0, lastAnswer[way], 'after')
    const next = await settle(openWindow('cod'))
    await settle(next.insist())
    expect(outcome(next)).toEqual(done)
  })

  it('charges once when nobody could tell for hours whether money has come', async () => {
    cardOwner.cardNumber = cards.good
    shop.trouble.fail({ path: '/close', status: 503, times: 32 })
    await settle(window.tap())
    expect(window.models.payment.news).toEqual({ state: 'unknown' })
    await settle(pause(2 * HOUR))
    await settle(window.insist())
    expect(outcome(window)).toEqual(done)
  })

  it.each<Deed>(['pays', 'leaves'])(
    'asks about the payment of whoever %s until somebody can tell, and sends back what had come',
    async (what) => {
      decide(what)
      if (what === 'pays') cardOwner.cardNumber = cards.good
      const mend = ['/close', '/return'].map((path) =>
        shop.trouble.fail({ path, status: 503, times: Infinity }),
      )
      await settle(window.tap())
      await settle(pause(2 * HOUR))
      window.choose('cod')
      expect(await settle(window.tap())).toMatchObject({ status: 'processing' })
      window.close()

      // The next cart can be ordered while nobody can tell, and the payment is not forgotten over it.
      const next = await settle(arrive('cod'))
      expect(await settle(next.tap())).toMatchObject({ status: 'processing' })
      for (const one of mend) one()
      const last = await settle(arrive('cod'))
      expect([last.models.payment.news?.state, shop.memory.charges.size]).toEqual([
        what === 'pays' ? 'returned' : undefined,
        0,
      ])
      expect(await settle(last.tap())).toMatchObject({ status: 'processing' })
      expect(last.models.payment.news).toBeUndefined()
    },
  )

  it('keeps no money that comes after the shopper has ordered otherwise', async () => {
    deed = 'leaves'
    await settle(window.tap())
    window.choose('cod')
    expect(await settle(window.tap())).toMatchObject({ status: 'processing' })
    await press(page, 0)
    expect(outcome(window)).toEqual([1, 0, false])
  })
})

it('lets the shopper pay in the app again a week after a payment that its gateway never tells of', async () => {
  deed = 'leaves'
  const window = await settle(arrive('tap'))
  const mend = shop.trouble.fail({ path: '/close', status: 400, message: 'No such charge', times: Infinity })
  await settle(window.tap())
  const [{ id } = expect.fail()] = await orderAttempts.load('2')
  shop.trouble.fail({ path: id, status: 400, message: 'No such charge', times: Infinity })
  mend()
  decide('pays')
  vi.setSystemTime(Date.now() + 8 * DAY)
  await settle(here.run(window, () => new OrderPlacement(window.models).resume()))
  // Nobody knows.
  expect(noticeBoard.snackBar?.text).not.toBe(S.nothingCharged)
  await settle(window.insist())
  expect(outcome(window)).toEqual(done)
})

it.each<Way>(['tap', 'razorpay'])(
  'says at the next start that money came hours after the page was closed, and goes back: %s',
  async (way) => {
    const window = await settle(arrive(way))
    deed = 'leaves'
    await settle(window.tap())
    vi.setSystemTime(Date.now() + 5 * HOUR)
    expect((await settle(openWindow(way))).models.payment.news).toBeUndefined()
    await press(page, 0)
    const next = await settle(openWindow(way))
    expect([outcome(next), next.models.payment.news?.state]).toEqual([nothing, 'returned'])
  },
)

it('says that nothing was charged when the app was closed over PayPal, and again when it is approved there later', async () => {
  const kept = new Map<string, string>()
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => kept.get(key) ?? null,
    removeItem: (key: string) => kept.delete(key),
  })
  const window = await settle(arrive('paypal'))
  deed = 'stays'
  void window.tap()
  await settle(pause(1000))
  window.close()
  const next = await settle(openWindow('paypal'))
  const hear = async () => {
    await settle(here.run(next, () => new OrderPlacement(next.models).resume()))
    const text = noticeBoard.snackBar?.text
    hideNotices()
    return text
  }
  expect([await hear(), await hear()]).toEqual([S.nothingCharged, undefined])
  kept.set(paymentReturnItem, await press(page, 0))
  expect([await hear(), await hear()]).toEqual([S.nothingCharged, undefined])
  decide('pays')
  expect([outcome(next), await settle(next.tap())]).toMatchObject([nothing, { status: 'processing' }])
  expect([outcome(next), await hear()]).toEqual([done, undefined])
})

it('charges no card for a cart that belongs to somebody else by now', async () => {
  const window = await settle(arrive('stripe'))
  cardOwner.types = () => window.models.user.login({ username: 'bob', password: 'secret' })
  expect(await settle(window.tap())).toBe(S.signedOutByShop)
  expect(outcome(window)).toEqual(nothing)
})

it('charges no card once another page of the app has ended the payment, and can be paid then', async () => {
  const window = await settle(arrive('stripe'))
  const next = await settle(openWindow('stripe'))
  cardOwner.types = () => {
    window.leaveAndReturn()
    return here.run(next, () => new OrderPlacement(next.models).resume())
  }
  expect([await settle(window.tap()), outcome(window)]).toEqual([S.nothingCharged, nothing])
  cardOwner.types = () => undefined
  await settle(window.tap())
  expect(outcome(window)).toEqual(done)
})

it('closes the page of a gateway when its shopper comes back after another page of the app has ended the payment', async () => {
  const window = await settle(arrive('tap'))
  const next = await settle(openWindow('tap'))
  const tab = new EventTarget()
  vi.stubGlobal('addEventListener', tab.addEventListener.bind(tab))
  vi.stubGlobal('removeEventListener', tab.removeEventListener.bind(tab))
  deed = 'stays'
  const tapped = window.tap()
  await settle(pause(1000))
  window.leaveAndReturn()
  await settle(here.run(next, () => new OrderPlacement(next.models).resume()))
  tab.dispatchEvent(Object.assign(new Event('pageshow'), { persisted: true }))
  expect([await settle(tapped), outcome(window)]).toEqual([S.nothingCharged, nothing])
})

it('sends money back that comes once its shopper has signed out', async () => {
  const window = await settle(arrive('tap'))
  shop.trouble.delay(5000, '/close')
  const tapped = window.tap()
  await settle(pause(3000))
  await window.models.user.logout()
  await settle(tapped)
  expect(outcome(window)).toEqual(nothing)
  expect(noticeBoard.snackBar?.text).toContain(S.moneyReturns)
})

it('opens no gateway when points pay for everything', async () => {
  const window = await settle(arrive('paypal'))
  const { cart } = window.models
  shop.memory.customers.get(2)?.points.push({ id: 2, date: new Date(), description: '', points: 1_000_000 })
  shop.memory.catalogue = { ...shop.memory.catalogue, taxRates: [] }
  cart.setRewardTotal(100_000)
  await settle(here.run(window, () => pause(1000)))
  page = ''
  expect([cart.getTotal(), await settle(window.tap()), page]).toMatchObject([0, { status: 'processing' }, ''])
  expect(outcome(window)).toEqual([1, 0, false])
})

it('charges a card for whatever was chosen, where the shop wants it so', async () => {
  await withSettings({ paymentSettings: { EnableCreditCard: true } }, async () => {
    const window = await settle(arrive('cod'))
    await settle(window.tap())
    expect([outcome(window), orders()[0]?.payment.id]).toEqual([done, 'stripe'])
  })
})

/** Throws the same dice again for the same number. */
function dice(seed: number) {
  return <T>(sides: readonly T[]): T => {
    seed = (seed * 48_271) % 2_147_483_647
    return sides[seed % sides.length] ?? expect.fail()
  }
}

const roads = Array.from({ length: 40 }, (_, i) => i + 1)
it.each(roads)('takes the money for what is ordered, and no more, on whatever road (%i)', async (seed) => {
  const pick = dice(seed)
  const anyWay = () => pick<Way>(['stripe', 'paypal', 'tap', 'razorpay', 'cod', 'bacs'])
  const signIn = () => window.models.user.login({ username: 'ann', password: 'secret' })
  let window = await settle(arrive(anyWay()))
  const tidy = () => fetch('http://localhost/demo-shop/tidy', { method: 'POST' })
  const save = async () => {
    const { cart } = window.models
    if (pick([true, false])) await cart.coupon.applyCoupon('tenth')
    cart.setRewardTotal(pick([0, 3.3, 1000]))
    await pause(3000)
  }
  const steps: (() => Promise<unknown>)[] = [
    () => window.tap(),
    async () => (void window.tap(), pause(2000)),
    async () => (window.close(), (window = await openWindow(anyWay()))),
    async () => (window = await openWindow(anyWay())),
    async () => (await here.run(window, signIn), (window = await openWindow(anyWay()))),
    () => here.run(window, save),
    async () => (vi.setSystemTime(Date.now() + pick([1, 60, 1800]) * MINUTE), pause(MINUTE)),
    tidy,
    // In the app of a bank, long after the page was closed. The shop's own page would order once more.
    async () => page && (orders().length === 0 || page.includes('/outside/')) && press(page, 0),
  ]
  page = ''
  shop.memory.customers.get(2)?.points.push({ id: 2, date: new Date(), description: '', points: 1000 })
  const mend: (() => void)[] = []
  for (let step = 0; step < 12; step++) {
    decide(pick<Deed>(['pays', 'pays', 'leaves', 'fails']))
    meanwhile = pick<Meanwhile>([
      {},
      {},
      { shipping: pick([0, 40]) },
      { signOut: true },
      { product: { name: 'Tea', stock: pick([0, 9]) } },
    ])
    const path = pick([
      'plumo_order',
      '/close',
      '/return',
      '/orders?',
      '/execute',
      'payment-intent',
      'taxes',
      'none',
      // Between the shop, its payment server and the gateways.
      'servers/outside',
      'servers/outside/payments',
      'refund',
    ])
    const trouble = pick([
      { cut: true },
      { cut: true, when: 'after' } as const,
      { status: 503, when: 'after' } as const,
      { status: 400, message: 'Closed' },
    ])
    mend.push(shop.trouble.fail({ path, times: pick([1, 3]), ...trouble }))
    await settle(pick([...steps, ...steps.slice(0, 2)])().catch(() => {}))
  }
  // What is under way ends. All is well again, and the shopper opens the app until nothing is left to be settled.
  await settle(pause(10 * MINUTE))
  for (const one of mend) one()
  const last = (window = new Window('cod'))
  await settle(here.run(last, signIn))
  for (let visits = 0; visits < 9; visits++) {
    await tidy()
    await settle(here.run(last, () => new OrderPlacement(last.models).resume().catch(() => {})))
    await settle(pause(3 * MINUTE))
  }
  // The shop keeps an order for a while that nobody has paid for.
  const placed = orders().filter(({ status }) => status !== 'pending')
  const paid = placed.filter(({ payment }) => payment.id !== 'cod').map(({ totals }) => totals.total / 100)
  expect([...shop.memory.charges.values()].filter(Boolean)).toEqual(paid.filter(Boolean))
  expect([placed.length, last.hasCart]).toEqual(last.hasCart ? [0, true] : [1, false])
})
