import { runInAction } from 'mobx'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { openStorage } from '@/common/storage'
import { browserItems } from '@/common/storage/browserItems'
import { DAY, HOUR, MINUTE } from '@/common/tools/milliseconds'
import { pause } from '@/common/tools/pause'
import { S } from '@/messages/S'
import { Order } from '@/entities/Order'
import { Product } from '@/entities/Product'
import { Services } from '@/services/Services'
import { hideNotices } from '@/kit/notices/hideNotices'
import { noticeBoard } from '@/kit/notices/noticeBoard'
import type { ShopPage } from '@/widgets/webPage/ShopPageScreen'
import type { Catalogue } from '@/../demo-shop/content/index.ts'
import { orderAttempts } from './orderAttempt'
import { OrderPlacement } from './OrderPlacement'
import {
  arrive,
  closeTestShop,
  here,
  never,
  openTestShop,
  openWindow,
  orders,
  settle,
  shop,
  Window,
  type Way,
} from './testShop'
import { shopper as cardOwner } from './testStripe'

const create = 'plumo_order/create'
const payPage = '/checkout/pay/'

/** What the shopper does on a page of the shop's website. */
let visit: (page: ShopPage<string>) => Promise<string | undefined>
/** Begins when the shopper presses "Pay" on the website. */
let troubleWithPaying = () => {}

vi.mock('@/widgets/webPage/openShopPage', () => ({ openShopPage: (page: ShopPage<string>) => visit(page) }))
vi.mock('@/widgets/payment/stripe/stripeGateway', async () => import('./testStripe'))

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

/** How often somebody has paid, in the app or on the website. */
const money = () => shop.memory.charges.size

beforeEach(async () => {
  await openTestShop()
  visit = pay
})

afterEach(closeTestShop)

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

it.each<Way>(['cod', 'stripe', 'bacs', 'guest'])(
  'tells of the order (%s) also when the page was left meanwhile, and other windows go on waiting for it',
  async (way) => {
    const window = await settle(arrive(way))
    const other = await settle(openWindow(way))
    shop.trouble.delay(5000, way === 'cod' || way === 'stripe' ? create : payPage)
    const tapped = window.tap()
    await vi.advanceTimersByTimeAsync(1000)
    window.leaveAndReturn()
    await vi.advanceTimersByTimeAsync(100)
    const second = other.tap()
    expect(await settle(tapped)).toMatchObject({ number: String(orders()[0]?.id) })
    await settle(second)
    expect(orders()).toHaveLength(1)
  },
)

const later = (ms: number) => vi.setSystemTime(Date.now() + ms)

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
  later(DAY)
  await settle(buyElsewhere(window))
  later(30 * DAY)
  const next = new Window('bacs')
  expect([await settle(next.open()), next.hasCart]).toEqual([undefined, true])
})

it('takes no order of other goods for its own, though the website has put the same id on it', async () => {
  const window = await settle(arrive('bacs'))
  visit = async (page) => {
    await pay(page)
    const [order] = orders()
    const product = shop.memory.products.get(12)!
    Object.assign(order!, { lines: [{ ...order!.lines[0], product }] })
    return undefined
  }
  expect([await settle(window.tap()), window.hasCart]).toEqual([undefined, true])
})

it.each([
  ['processing', false],
  ['failed', true],
])('takes an order that is %s on the website for one that may still be paid: %s', async (status, hasCart) => {
  const window = await settle(arrive('bacs'))
  visit = async (page) => {
    await pay(page)
    Object.assign(orders()[0] ?? {}, { status })
    return undefined
  }
  await settle(window.tap())
  expect(window.hasCart).toBe(hasCart)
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

it('finds its order a day later, though the shop fails at first', async () => {
  const window = await settle(arrive('cod'))
  shop.trouble.delay(5000, create, 'after')
  void window.tap()
  await settle(pause(3000))
  window.close()
  later(DAY)
  shop.trouble.fail({ path: '/orders?', times: 3 })
  const next = new Window('cod')
  expect([await settle(next.open()), next.hasCart]).toMatchObject([{ quantity: 1 }, false])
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

it('orders nothing else for the same money, which another window has put into the cart', async () => {
  const window = await settle(arrive('cod'))
  const other = await settle(openWindow('cod'))
  const { products } = shop.memory
  products.set(15, { ...products.get(10)!, id: 15, name: 'Coffee' })
  const product = await settle(Services.getProduct('15'))
  const total = window.models.cart.getTotal()
  here.run(other, () => {
    other.models.cart.clearCart()
    other.models.cart.addProductToCart({ product })
  })
  expect([await settle(window.tap()), orders()]).toEqual([S.totalChanged, []])
  expect(window.models.cart.getTotal()).toBe(total)
})

it('orders nothing while the shop doesn’t say what the goods cost by now', async () => {
  const window = await settle(arrive('cod'))
  shop.trouble.fail({ path: 'v3/products', status: 401, message: 'Invalid signature.' })
  expect([await settle(window.tap()), orders()]).toEqual([S.bookingError, []])
  expect(await settle(window.tap())).toMatchObject({ status: 'processing' })
})

it('offers the other ways to pay when the chosen one is gone by the order', async () => {
  const window = await settle(arrive('cod'))
  const { catalogue } = shop.memory
  const paymentMethods = catalogue.paymentMethods.filter(({ id }) => id !== 'cod')
  Object.assign(shop.memory, { catalogue: { ...catalogue, paymentMethods } })
  expect([await settle(window.tap()), orders()]).toEqual([S.paymentMethodGone, []])
  expect(window.checkout?.quote.payment.chosen?.id).toBe(paymentMethods[0]?.id)
})

it('says that a pay page is open in another window, and orders nothing beside it', async () => {
  const window = await settle(arrive('bacs'))
  visit = () => never
  void window.tap()
  await settle(pause(1000))
  const other = await settle(openWindow('cod'))
  expect([await settle(other.tap()), orders()]).toEqual([S.paysElsewhere, []])
  window.close()
  expect(await settle(other.tap())).toMatchObject({ status: 'processing' })
})

const signIn = (name: string) => (window: Window) =>
  here.run(window, () => window.models.user.login({ username: name, password: 'secret' }))

it.each<[left: Way, by: string, then: (window: Window) => Promise<unknown>, next: Way]>([
  ['bacs', 'the same shopper', async () => {}, 'cod'],
  [
    'bacs',
    'the same shopper with other wishes',
    async ({ models }) => models.cart.setOrderNotes('!'),
    'bacs',
  ],
  ['guest', 'a shopper who has signed in since', signIn('ann'), 'cod'],
  ['bacs', 'a guest who has signed out since', ({ models }) => models.user.logout(), 'guest'],
  ['bacs', 'another account', signIn('bob'), 'cod'],
])(
  'warns of a pay page (%s) that was left open, once the cart is ordered by %s',
  async (left, _, then, next) => {
    const window = await settle(arrive(left))
    visit = async () => undefined
    await settle(window.tap())
    window.close()
    // Others may use the device before that page has closed for good.
    expect(JSON.stringify(await openStorage('checkout').get('orderAttempts'))).not.toContain('billing')
    visit = pay
    const other = new Window(next)
    await settle(then(other))
    await settle(other.open())
    const order = await settle(other.tap())
    // Its confirmation is for nobody else.
    expect(order).toMatchObject({ number: expect.stringMatching(/\d/), customer: other.models.user.user?.id })
    expect([noticeBoard.snackBar?.text, other.hasCart]).toEqual([S.payPageOpen, false])
    // Once is enough.
    hideNotices()
    const last = await settle(arrive('cod'))
    await settle(last.tap())
    expect(noticeBoard.snackBar).toBeUndefined()
  },
)

it.each<Way>(['bacs', 'guest'])(
  'finds the order (%s) of a closed page whose bank paid days later',
  async (way) => {
    const window = await settle(arrive(way))
    let payLater = async () => {}
    visit = async (page) => {
      visit = pay
      payLater = async () => void (await pay({ ...page, onPaying: () => {} }))
      return undefined
    }
    await settle(window.tap())
    later(2 * DAY)
    // Until then there is no order.
    const next = await settle(openWindow(way))
    await settle(here.run(next, () => new OrderPlacement(next.models).resume()))
    await settle(payLater())
    await settle(next.insist())
    expect([orders().length, money(), next.hasCart]).toEqual([1, 1, false])
  },
)

it.each<[what: string, happen: (window: Window) => unknown]>([
  [
    'a card was tried',
    async (window) => {
      const { cardNumber } = cardOwner
      cardOwner.cardNumber = ''
      window.choose('stripe')
      await window.tap()
      cardOwner.cardNumber = cardNumber
    },
  ],
  ['the list of orders got lost', () => shop.trouble.fail({ path: '/orders?', cut: true, times: 3 })],
])('finds the order of a closed page whose bank paid after %s', async (_, happen) => {
  const window = await settle(arrive('bacs'))
  visit = async (page) => {
    void pause(MINUTE).then(() => pay({ ...page, onPaying: () => {} }))
    return undefined
  }
  await settle(window.tap())
  await settle(Promise.resolve(happen(window)))
  await settle(pause(MINUTE))
  window.choose('cod')
  await settle(window.insist())
  expect([orders().length, money(), window.hasCart]).toEqual([1, 1, false])
})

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

it('takes what was ordered out of the cart though its extras have other names by now', async () => {
  const { cart } = (await settle(arrive('cod'))).models
  const tea = cart.lines[0]?.product ?? expect.fail()
  cart.clearCart()
  cart.addProductToCart({ product: new Product({ ...tea, addonsOptions: tea.addOns[0]?.options ?? [] }) })
  const window = await settle(openWindow('cod'))
  shop.trouble.delay(5000, create, 'after')
  void window.tap()
  await settle(pause(4000))
  window.close()

  // The shopper has changed the language.
  const { products } = shop.memory
  const addOn = { description: '', type: 'checkbox', required: false } as const
  const options = [{ label: 'Band', price: 5, default: false }]
  products.set(10, { ...products.get(10)!, addOns: [{ ...addOn, name: 'Verpackung', options }] })
  const next = new Window('cod')
  runInAction(() => (next.models.app.langCode = 'de'))
  await settle(here.run(next, () => next.models.cart.refresh()))
  expect(next.models.cart.lines).toMatchObject([{ addons: [{ label: 'Band' }] }])
  await settle(next.open())
  expect([orders().length, next.hasCart]).toEqual([1, false])
})

it('leaves nothing to order again when the app closes right after the answer', async () => {
  const window = await settle(arrive('cod'))
  const { change } = orderAttempts
  vi.spyOn(orderAttempts, 'change').mockImplementation(async (...all) => {
    await change(...all)
    if (orders().length === 0 || window.isClosed) return undefined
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

describe('a paid order that the shop breaks down over', () => {
  let window: Window
  const placement = () => new OrderPlacement(window.models)
  const resume = () => here.run(window, () => settle(placement().resume()))

  beforeEach(async () => {
    window = await settle(arrive('stripe'))
    shop.trouble.fail({ path: create, status: 500 })
    expect(await settle(window.tap())).toBe(S.bookingError)
    expect(window.models.payment.news).toMatchObject({ state: 'paid' })
  })

  it('waits for its shopper while somebody else orders on the same device', async () => {
    const { user } = window.models
    await settle(user.login({ username: 'bob', password: 'secret' }))
    expect(await resume()).toBeUndefined()
    await settle(user.login({ username: 'ann', password: 'secret' }))
    expect(await resume()).toMatchObject({ quantity: 1 })
    expect([orders().length, money()]).toEqual([1, 1])
  })

  it('can be given up for the money, and makes room for another one', async () => {
    await here.run(window, () => settle(placement().giveUp()))
    expect([money(), window.hasCart, await resume()]).toEqual([0, true, undefined])
    expect(await settle(window.tap())).toMatchObject({ quantity: 1 })
    expect([orders().length, money()]).toEqual([1, 1])
  })

  it.each(['nothing', 'orders', create])(
    'can be given up at once while %s stays without an answer',
    async (path) => {
      shop.trouble.delay(HOUR, path)
      shop.trouble.fail({ path: create, status: 500, times: 99 })
      shop.trouble.fail({ path: 'orders', status: 500, times: 99 })
      const search = here.run(window, () => placement().resume())
      search.catch(() => {})
      await settle(pause(3000))
      const start = Date.now()
      await here.run(window, () => settle(placement().giveUp()))
      expect(Date.now() - start).toBeLessThan(4000)
      expect(money()).toBe(0)
    },
  )

  it('keeps a guest from paying again once the sign-in has ended', async () => {
    shop.memory.signOutAll()
    await here.run(window, () => settle(window.models.user.refresh()))
    const again = here.run(window, () => settle(placement().placeOnWebsite()))
    await expect(again).rejects.toThrow(S.paidSignIn)
    expect(money()).toBe(1)
  })
})
