import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { browserItems } from '@/common/browserItems'
import { serverSettings } from '@/common/config'
import { withSettings } from '@/common/config/withSettings'
import { openStorage } from '@/common/storage'
import { Order } from '@/entities/Order'
import { PaymentMethod } from '@/entities/PaymentMethod'
import { createModels, type Models } from '@/models/Models'
import { ShippingMethodModel } from '@/models/ShippingMethodModel'
import { Services } from '@/services/Services'
import { setAppConfig } from '@/services/setAppConfig'
import { gateways } from '@/widgets/payment/gateways'
import { createDemoShop } from '@/../demo-shop/createDemoShop.ts'
import { OrderPlacement } from './OrderPlacement'

/** What happens on the shop's website before the shopper closes its page. */
let visitWebsite: () => Promise<unknown>
vi.mock('@/widgets/payment/payOnWebsite', () => ({
  payOnWebsite: async () => {
    await visitWebsite()
  },
}))

let shop: ReturnType<typeof createDemoShop>
let models: Models
/** What comes in place of the shop's answers, by a part of their address. The shop has done what it was asked. */
let answers: Map<string, () => Response>
let before: number

const ordered = () => shop.memory.orders.size - before

/** Runs without waiting: what the app waits for comes at once. */
async function settle<T>(work: Promise<T>): Promise<T | string> {
  let isDone = false
  const outcome = work.catch((error: Error) => error.message).finally(() => (isDone = true))
  while (!isDone) await vi.advanceTimersByTimeAsync(1000)
  return outcome
}

function lose(...paths: string[]) {
  for (const path of paths)
    answers.set(path, () => {
      throw new TypeError('Failed to fetch')
    })
}

/** The payment step has seen the shopper's earlier orders before anything goes wrong. */
async function openPayment(): Promise<OrderPlacement> {
  const placement = new OrderPlacement(models)
  placement.prepare()
  await vi.advanceTimersByTimeAsync(0)
  return placement
}

const create = 'plumo_order/create'
const place = () => settle(new OrderPlacement(models).place())

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'Date'] })
  shop = createDemoShop()
  before = shop.memory.orders.size
  answers = new Map()
  vi.stubGlobal('fetch', async (address: string, init?: RequestInit) => {
    const reply = await shop.fetch(new Request(address, init))
    const other = [...answers].find(([path]) => address.includes(path))?.[1]
    return other ? other() : reply
  })
  setAppConfig(serverSettings)
  models = createModels()
  const { cart, user } = models
  const { id } = await user.login({ username: 'shopper', password: 'shopper' })
  await openStorage('checkout').remove(`sentOrder-${id}`)
  const products = await Services.fetchProductsByCategory({})
  const product = products.find(({ type, inStock, addOns }) => type === 'simple' && inStock && !addOns.length)
  cart.clearCart()
  cart.addProductToCart({ product: product ?? expect.fail('nothing to buy') })
  await cart.getAddress()
  const shipping = new ShippingMethodModel()
  await shipping.getShippingMethods({ cartModel: cart })
  cart.setSelectedMethods(shipping.list)
  cart.setPaymentMethod(new PaymentMethod({ id: 'cod' }))
})

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

it.each<[what: string, trouble: () => void, message?: string, orders?: number]>([
  ['without trouble', () => {}],
  ['when the answer gets lost', () => lose(create)],
  [
    'when the shop fails after it has taken the order',
    () => answers.set(create, () => Response.json({ message: 'Critical error' }, { status: 500 })),
  ],
  ['when what follows the order fails', () => shop.trouble.fail({ path: 'plumo_order/update' })],
  [
    'when the shop refuses at first',
    () => shop.trouble.fail({ path: create, status: 400, message: 'Sold out' }),
    'Sold out',
    0,
  ],
  [
    'when the connection breaks before the shop has read it',
    () => shop.trouble.fail({ path: create, cut: true }),
    'No internet connection',
    0,
  ],
  [
    'when nobody knows at first what became of it',
    () => lose(create, '/orders?'),
    'We don’t know yet whether your order has arrived. Please try again: nothing will be ordered twice.',
  ],
])('makes one order of the cart %s', async (_, trouble, message, orders = 1) => {
  const placement = await openPayment()
  trouble()
  const answer = await withSettings({ paymentSettings: { UpdateOrderStatus: true } }, () =>
    settle(placement.place()),
  )
  expect([typeof answer === 'string' ? answer : undefined, ordered()]).toEqual([message, orders])
  answers.clear()
  if (message) expect(await place()).toMatchObject({ quantity: 1 })
  expect([ordered(), models.cart.lines]).toEqual([1, []])
})

it('finds the order after a restart, and leaves in the cart what came in since', async () => {
  const { cart } = models
  const [line] = cart.lines
  const placement = await openPayment()
  lose(create, '/orders?')
  await settle(placement.place())

  answers.clear()
  cart.updateQuantity(line?.key ?? '', 3)
  expect(await settle(new OrderPlacement(models).resume())).toMatchObject({ quantity: 1 })
  expect([ordered(), cart.totalCartQuantity]).toEqual([1, 2])
  expect(await settle(new OrderPlacement(models).resume())).toBeUndefined()
})

it('orders nothing while the device can’t tell what is under way', async () => {
  const placement = await openPayment()
  lose(create, '/orders?')
  await settle(placement.place())

  answers.clear()
  const read = vi.spyOn(browserItems, 'read').mockRejectedValue(new Error('closed'))
  expect(await place()).toBe('closed')
  read.mockRestore()
  expect(await place()).toMatchObject({ quantity: 1 })
  expect(ordered()).toBe(1)
})

it('takes no order that the website left unpaid for one that got lost', async () => {
  const { cart, user } = models
  const placement = await openPayment()
  cart.setPaymentMethod(new PaymentMethod({ id: 'stripe' }))
  visitWebsite = () => Services.createOrder({ order: Order.toJson(cart, user.user?.id, false), user })
  expect(await settle(placement.place())).toBeUndefined()

  cart.setPaymentMethod(new PaymentMethod({ id: 'cod' }))
  shop.trouble.fail({ path: create, cut: true })
  expect(await settle(placement.place())).toBe('No internet connection')
  expect(await settle(placement.place())).toMatchObject({ paymentMethodTitle: 'Cash on delivery' })
})

it('orders what was paid for, whatever another window does to the cart meanwhile', async () => {
  const { cart } = models
  const pay = async () => {
    cart.updateQuantity(cart.lines[0]?.key ?? '', 3)
    return 'payment-1'
  }
  Object.assign(gateways.find(({ takes }) => takes('stripe')) ?? {}, { load: async () => ({ pay }) })
  cart.setPaymentMethod(new PaymentMethod({ id: 'stripe' }))
  expect(await place()).toMatchObject({ quantity: 1 })
  expect(cart.totalCartQuantity).toBe(2)
})

describe('a paid order that the shop refuses', () => {
  const pay = vi.fn(async () => 'payment-1')
  let placement: OrderPlacement

  beforeEach(async () => {
    pay.mockClear()
    const gateway = gateways.find(({ takes }) => takes('stripe'))
    Object.assign(gateway ?? {}, { load: async () => ({ pay }) })
    models.cart.setPaymentMethod(new PaymentMethod({ id: 'stripe' }))
    shop.trouble.fail({ path: create, status: 400, message: 'Closed', times: 2 })
    placement = new OrderPlacement(models)
    expect([await settle(placement.place()), await settle(placement.place())]).toEqual(['Closed', 'Closed'])
    expect(placement.payment).toEqual({ reference: 'payment-1', isRefused: true })
  })

  it('is sent until the shop takes it, and paid once', async () => {
    expect(await settle(new OrderPlacement(models).resume())).toMatchObject({ quantity: 1 })
    expect([pay.mock.calls.length, ordered()]).toEqual([1, 1])
  })

  it('is sent once, though the shopper opens the checkout twice', async () => {
    let last: Promise<unknown> = Promise.resolve()
    const request = (_: string, work: () => Promise<unknown>) => (last = last.then(work))
    vi.stubGlobal('navigator', { locks: { request } })
    const visits = [new OrderPlacement(models), new OrderPlacement(models)]
    await settle(Promise.all(visits.map((visit) => visit.resume())))
    expect(ordered()).toBe(1)
  })

  it('waits for its shopper while somebody else orders on the same device', async () => {
    const { user, cart } = models
    await user.login({ username: 'vendor', password: 'vendor' })
    cart.setPaymentMethod(new PaymentMethod({ id: 'cod' }))
    await place()
    await user.login({ username: 'shopper', password: 'shopper' })
    expect(await settle(new OrderPlacement(models).resume())).toMatchObject({ quantity: 1 })
  })

  it('can be left to the shop, and makes room for another one', async () => {
    await placement.leaveToShop()
    expect([placement.isPaid, models.cart.lines]).toEqual([false, []])
    expect(await settle(placement.resume())).toBeUndefined()
    expect(ordered()).toBe(0)
  })
})
