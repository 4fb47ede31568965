import { AsyncLocalStorage } from 'node:async_hooks'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { browserItems } from '@/common/browserItems'
import { serverSettings } from '@/common/config'
import { openStorage } from '@/common/storage'
import { Order } from '@/entities/Order'
import { S } from '@/messages/S'
import { createModels } from '@/models/Models'
import { Services } from '@/services/Services'
import { setAppConfig } from '@/services/setAppConfig'
import { gateways } from '@/widgets/payment/gateways'
import type { ShopPage } from '@/widgets/payment/ShopPageScreen'
import { createDemoShop } from '@/../demo-shop/createDemoShop.ts'
import type { Catalogue } from '@/../demo-shop/content/index.ts'
import { small } from '@/../demo-shop/server/testShop.ts'
import { CheckoutModel } from '../CheckoutModel'
import { orderAttempt } from './orderAttempt'
import { OrderPlacement } from './OrderPlacement'

type Way = 'cod' | 'stripe' | 'bacs' | 'guest'

const create = 'plumo_order/create'
const payPage = '/checkout/pay/'

let shop: ReturnType<typeof createDemoShop>
/** Money that the gateway in the app has taken, by the id of the payment. */
let taken: Map<string, number>
/** What the shopper does on a page of the shop's website. */
let visit: (page: ShopPage<string>) => Promise<string | undefined>
let windows: Window[]
/** Begins when the shopper presses "Pay" on the website. */
let troubleWithPaying = () => {}

vi.mock('@/widgets/payment/openShopPage', () => ({ openShopPage: (page: ShopPage<string>) => visit(page) }))

const here = new AsyncLocalStorage<Window>()
const never = new Promise<never>(() => {})
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

/** The app in one window. Once that is closed nothing goes on in it, while the shop works on. */
class Window {
  readonly models = here.run(this, createModels)
  readonly close: () => void
  readonly closed: Promise<void>
  isClosed = false
  #way: Way
  #checkout: CheckoutModel | undefined

  constructor(way: Way) {
    this.#way = way
    let close = () => {}
    this.closed = new Promise((resolve) => (close = resolve))
    this.close = () => {
      this.isClosed = true
      close()
    }
    windows.push(this)
  }

  get hasCart(): boolean {
    return this.models.cart.lines.length > 0
  }

  /** Goes through the checkout up to the button that orders. Answers the last order when that has turned up. */
  open(): Promise<Order | undefined> {
    return here.run(this, async () => {
      const { user, cart } = this.models
      await Promise.all([user.ready, cart.ready])
      if (this.#way === 'guest' || !this.hasCart) return undefined
      const checkout = new CheckoutModel(this.models)
      this.#checkout = checkout
      checkout.follow()
      const last = await checkout.start()
      if (last) return last
      await vi.waitFor(() => expect(checkout.payment.chosen && checkout.isTotalKnown).toBe(true))
      checkout.payment.pick(this.#way)
      checkout.goTo('payment')
      return undefined
    })
  }

  /** The shopper taps the button that orders; answers the order, or what the shopper reads. */
  tap(): Promise<Order | string | undefined> {
    return here.run(this, async () => {
      if (!this.#checkout)
        return new OrderPlacement(this.models).placeOnWebsite().catch(({ message }) => message)
      const order = await this.#checkout.place()
      const { error } = this.#checkout
      return order ?? (error instanceof Error ? error.message : undefined)
    })
  }

  /** Taps until there is nothing left to order. */
  async insist(): Promise<void> {
    for (let taps = 0; this.hasCart && taps < 12; taps++) await this.tap()
  }
}

/** Web locks as browsers have them: one holder at a time, and none in a closed window. */
function createLocks() {
  let last: Promise<unknown> = Promise.resolve()
  const request = async (_: string, { signal }: { signal: AbortSignal }, work: () => Promise<unknown>) => {
    const before = last
    const { closed = never } = here.getStore() ?? {}
    const aborted = new Promise((_, reject) =>
      signal.addEventListener('abort', () => reject(signal.reason as Error)),
    )
    const turn = Promise.race([before, aborted])
    const answer = turn.then(work)
    last = Promise.all([before, Promise.race([answer.catch(() => {}), closed])])
    return answer
  }
  return { request }
}

/** Runs without waiting: what anybody waits for comes at once. */
async function settle<T>(work: Promise<T>): Promise<T> {
  let isDone = false
  const outcome = work.finally(() => (isDone = true))
  outcome.catch(() => {})
  while (!isDone) await vi.advanceTimersByTimeAsync(500)
  return outcome
}

/** Presses "Pay", and sees the page that follows. */
async function pay({ url, readAddress, onPaying }: ShopPage<string>): Promise<string | undefined> {
  const { url: form } = await fetch(url)
  onPaying?.(true)
  troubleWithPaying()
  troubleWithPaying = () => {}
  try {
    const { url: next } = await fetch(form, { method: 'POST', body: new URLSearchParams({ do: 'pay' }) })
    onPaying?.(false)
    return readAddress?.(next)
  } catch {
    // The browser says that the page can't be reached.
    onPaying?.(false)
    return undefined
  }
}

async function openWindow(way: Way): Promise<Window> {
  const window = new Window(way)
  await window.open()
  return window
}

/** One product in the cart of a shopper who is about to order it. */
async function arrive(way: Way): Promise<Window> {
  const { models } = new Window(way)
  if (way !== 'guest') await models.user.login({ username: 'ann', password: 'secret' })
  models.cart.addProductToCart({ product: await Services.getProduct('10') })
  return openWindow(way)
}

const orders = () => [...shop.memory.orders.values()].filter(({ metaData }) => metaData.length > 0)
const money = () => taken.size + orders().filter(({ paid }) => paid).length

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] })
  shop = createDemoShop({ catalogue: small })
  taken = new Map()
  windows = []
  visit = pay
  vi.stubGlobal('navigator', { locks: createLocks() })
  vi.stubGlobal('fetch', async (address: string, init?: RequestInit): Promise<Response> => {
    const window = here.getStore()
    if (window?.isClosed) return never
    const reply = await shop.fetch(new Request(address, init))
    if (window?.isClosed) return never
    const next = reply.headers.get('Location')
    return next ? fetch(new URL(next, address).href) : Object.defineProperty(reply, 'url', { value: address })
  })
  setAppConfig(serverSettings)
  const gateway = {
    async pay(_: unknown, id: string) {
      await pause(3000)
      taken.set(id, 1)
      await pause(3000)
      return here.getStore()?.isClosed ? never : `payment-${id}`
    },
  }
  Object.assign(gateways.find(({ takes }) => takes('stripe')) ?? {}, { load: async () => gateway })
  for (const [name, item] of [
    ['vendelo', 'cart'],
    ['vendelo', 'userInfo'],
    ['checkout', 'orderAttempt-'],
    ['checkout', 'orderAttempt-2'],
  ] as const)
    await openStorage(name).remove(item)
})

afterEach(() => {
  for (const window of windows) window.close()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

const troubles: Record<string, (path: string) => void> = {
  'answers at once': () => {},
  'takes 50 seconds': (path) => shop.trouble.delay(50_000, path),
  'takes longer than anybody waits': (path) => shop.trouble.delay(100_000, path),
  'answers late': (path) => shop.trouble.delay(100_000, path, 'after'),
  'never hears of it': (path) => shop.trouble.fail({ path, cut: true, method: 'POST' }),
  'loses the answer': (path) => shop.trouble.fail({ path, cut: true, method: 'POST', when: 'after' }),
  'breaks down after its work': (path) => shop.trouble.fail({ path, method: 'POST', when: 'after' }),
  'refuses at first': (path) => shop.trouble.fail({ path, method: 'POST', status: 400, message: 'Closed' }),
  'has a broken list of orders': () => shop.trouble.fail({ path: '/orders?', times: 99 }),
}

const shoppers: Record<string, (way: Way, window: Window) => Promise<void>> = {
  waits: (_, window) => window.insist(),
  'taps ten times': async (_, window) => {
    await Promise.all(Array.from({ length: 10 }, () => window.tap()))
    await window.insist()
  },
  'reloads the app at once': (way, window) => reload(way, window, 100),
  'reloads the app after five seconds': (way, window) => reload(way, window, 5000),
  'closes the page while it pays': async (_, window) => {
    visit = async ({ onPaying, ...page }) => {
      visit = pay
      onPaying?.(true)
      return Promise.race([pay(page), pause(100).then(() => undefined)])
    }
    await window.insist()
  },
  'orders in a second window too': async (way, window) => {
    const other = await openWindow(way)
    await Promise.all([window.insist(), other.insist()])
  },
}

async function reload(way: Way, window: Window, ms: number) {
  void window.tap()
  await pause(ms)
  window.close()
  await (await openWindow(way)).insist()
}

describe.each<[way: string, method: Way]>([
  ['cash on delivery', 'cod'],
  ['a payment in the app', 'stripe'],
  ['a payment on the website', 'bacs'],
  ['a guest', 'guest'],
])('%s makes one order, paid once, and empties the cart', (_, way) => {
  describe.each(Object.keys(troubles))('when the shop %s', (trouble) => {
    it.each(Object.keys(shoppers))('and the shopper %s', async (shopper) => {
      const window = await settle(arrive(way))
      if (way === 'cod' || way === 'stripe') troubles[trouble]?.(create)
      else troubleWithPaying = () => troubles[trouble]?.(payPage)
      await settle(shoppers[shopper]?.(way, window) ?? never)
      const last = new Window(way)
      await last.models.cart.ready
      expect([orders().length, money(), last.hasCart]).toEqual([1, way === 'cod' ? 0 : 1, false])
    })
  })
})

const later = (ms: number) => vi.setSystemTime(Date.now() + ms)
const day = 24 * 60 * 60_000

/** The shopper orders the same on a computer. */
async function buyElsewhere({ models: { cart, user } }: Window) {
  await Services.createOrder({ order: Order.toJson(cart, user.user?.id, false), user })
}

it.each<[what: string, leave: (window: Window) => Promise<unknown>]>([
  ['closed', (window) => window.tap()],
  ['reloaded', async (window) => (void window.tap(), await pause(100), window.close())],
])('takes no other order for that of a pay page which was %s', async (what, leave) => {
  const window = await settle(arrive('bacs'))
  visit = async () => (what === 'closed' ? undefined : never)
  await settle(leave(window))
  later(day)
  await settle(buyElsewhere(window))
  later(30 * day)
  const next = new Window('bacs')
  expect([await settle(next.open()), next.hasCart]).toEqual([undefined, true])
})

it('knows its order where the shop keeps no ids and adds a gift', async () => {
  const window = await settle(arrive('cod'))
  shop.trouble.fail({ path: create, cut: true, when: 'after' })
  shop.trouble.fail({ path: '/orders?' })
  const tapped = window.tap()
  await vi.advanceTimersByTimeAsync(1000)
  const [order] = orders()
  const gift = { ...order!.lines[0]!, quantity: 2 }
  Object.assign(order!, { metaData: [], lines: [gift, ...order!.lines] })
  expect(await settle(tapped)).toMatchObject({ id: String(order!.id) })
})

it('lets what was added since stay in the cart', async () => {
  const window = await settle(arrive('cod'))
  shop.trouble.delay(5000, create)
  const tapped = window.tap()
  await vi.advanceTimersByTimeAsync(2000)
  const { cart } = window.models
  cart.updateQuantity(cart.lines[0]?.key ?? '', 3)
  expect(await settle(tapped)).toMatchObject({ quantity: 1 })
  expect(cart.totalCartQuantity).toBe(2)
})

it.each<[what: string, change: (catalogue: Catalogue) => Partial<Catalogue>]>([
  [
    'shipping',
    ({ shippingZones }) => ({
      shippingZones: shippingZones.map((zone) => ({
        ...zone,
        methods: zone.methods.map((method) => ({ ...method, cost: method.cost + 50 })),
      })),
    }),
  ],
  ['taxes', ({ taxRates }) => ({ taxRates: taxRates.map((rate) => ({ ...rate, rate: 50 })) })],
  [
    'the coupon',
    () => {
      for (const coupon of shop.memory.coupons.values()) coupon.amount = 1
      return {}
    },
  ],
])('orders nothing at another price when %s changed after the shopper saw the total', async (_, change) => {
  const window = await settle(arrive('cod'))
  const { cart } = window.models
  await settle(here.run(window, () => cart.coupon.applyCoupon('tenth')))
  await settle(pause(1000))
  const seen = cart.getTotal()
  const { catalogue } = shop.memory
  Object.assign(shop.memory, { catalogue: { ...catalogue, ...change(catalogue) } })
  expect([await settle(window.tap()), orders()]).toEqual([S.totalChanged, []])
  const total = cart.getTotal()
  expect(total).toBeGreaterThan(seen)
  expect(await settle(window.tap())).toMatchObject({ total })
})

it.each<Way>(['bacs', 'guest'])(
  'finds the order (%s) of a closed page whose bank paid later',
  async (way) => {
    const window = await settle(arrive(way))
    visit = async (page) => {
      visit = pay
      void pause(8000).then(() => pay({ ...page, onPaying: () => {} }))
      return undefined
    }
    await settle(window.tap())
    await settle(pause(10_000))
    await settle(window.insist())
    expect([orders().length, money(), window.hasCart]).toEqual([1, 1, false])
  },
)

it('finds the order of a guest who signs in before its answer', async () => {
  const window = await settle(arrive('guest'))
  troubleWithPaying = () => shop.trouble.delay(5000, payPage)
  void window.tap()
  await vi.advanceTimersByTimeAsync(1000)
  window.close()
  const next = new Window('bacs')
  await settle(here.run(next, () => next.models.user.login({ username: 'ann', password: 'secret' })))
  await settle(next.open())
  await settle(next.insist())
  expect([orders().length, money(), next.hasCart]).toEqual([1, 1, false])
})

it('leaves nothing to order again when the app closes right after the answer', async () => {
  const window = await settle(arrive('cod'))
  const { forget } = orderAttempt
  vi.spyOn(orderAttempt, 'forget').mockImplementationOnce(async (attempt) => {
    await forget(attempt)
    window.close()
    return never
  })
  void window.tap()
  await vi.advanceTimersByTimeAsync(3000)
  const next = await settle(openWindow('cod'))
  await settle(next.insist())
  expect([orders().length, next.hasCart]).toEqual([1, false])
})

it('orders nothing while the device can’t tell what is under way', async () => {
  const window = await settle(arrive('cod'))
  const read = vi.spyOn(browserItems, 'read').mockRejectedValue(new Error('closed'))
  expect(await settle(window.tap())).toBe('closed')
  read.mockRestore()
  expect(orders()).toEqual([])
})

describe('a paid order that the shop refuses', () => {
  let window: Window
  const placement = () => new OrderPlacement(window.models)
  const resume = (one: OrderPlacement) => here.run(window, () => settle(one.resume()))

  beforeEach(async () => {
    window = await settle(arrive('stripe'))
    shop.trouble.fail({ path: create, status: 400, message: 'Closed', times: 2 })
    expect([await settle(window.tap()), await settle(window.tap())]).toEqual(['Closed', 'Closed'])
  })

  it('waits for its shopper while somebody else orders on the same device', async () => {
    const { user } = window.models
    await settle(user.login({ username: 'bob', password: 'secret' }))
    expect(await resume(placement())).toBeUndefined()
    await settle(user.login({ username: 'ann', password: 'secret' }))
    expect(await resume(placement())).toMatchObject({ quantity: 1 })
    expect([orders().length, money()]).toEqual([1, 1])
  })

  it('can be left to the shop, and makes room for another one', async () => {
    shop.trouble.fail({ path: create, status: 400, message: 'Closed' })
    const one = placement()
    await expect(resume(one)).rejects.toThrow('Closed')
    expect(one.payment).toMatchObject({ isRefused: true })
    await one.leaveToShop()
    expect([one.isPaid, window.hasCart, await resume(one)]).toEqual([false, false, undefined])
    expect(orders()).toEqual([])
  })
})
