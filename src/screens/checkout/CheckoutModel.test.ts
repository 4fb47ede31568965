import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { PaymentSettings } from '@/common/config'
import { withSettings } from '@/common/config/withSettings'
import { PaymentMethod } from '@/entities/PaymentMethod'
import type { Product } from '@/entities/Product'
import { Services } from '@/services/Services'
import { openDemoShop } from '@/services/testShop'
import { createModels, type Models } from '@/models/Models'
import { createDemoShop } from '@/../demo-shop/createDemoShop.ts'
import { readChanges } from '@/../demo-shop/server/Changes.ts'
import { CheckoutModel } from './CheckoutModel'
import { orderAttempts } from './order/orderAttempt'

vi.mock('@/widgets/payment/stripe/stripeGateway', async () => import('./order/testStripe'))

let shop: ReturnType<typeof createDemoShop>
let models: Models
let goods: Product[]

beforeEach(async () => {
  shop = openDemoShop()
  models = createModels()
  await models.user.login({ username: 'shopper', password: 'shopper' })
  const pages = await Promise.all([1, 2, 3, 4].map((page) => Services.fetchProductsByCategory({ page })))
  const simple = pages
    .flat()
    .filter(({ type, inStock, addOns }) => type === 'simple' && inStock && !addOns.length)
  const stores = new Set(simple.map(({ store }) => store?.id))
  goods = [...stores].flatMap((id) => simple.find(({ store }) => store?.id === id) ?? [])
  models.cart.clearCart()
  for (const product of goods.slice(0, 2)) models.cart.addProductToCart({ product })
})

afterEach(() => vi.useRealTimers())

/** A visit in which the shop has answered everything. */
async function visit(): Promise<CheckoutModel> {
  const checkout = new CheckoutModel(models)
  checkout.follow()
  await checkout.start()
  await vi.waitFor(() =>
    expect(checkout.quote.isTotalKnown && checkout.quote.payment.chosen !== undefined).toBe(true),
  )
  return checkout
}

it.each<[road: string, settings: Partial<PaymentSettings>]>([
  ['address shipping review payment', {}],
  ['address review payment', { EnableShipping: false }],
  ['address shipping payment', { EnableReview: false }],
  ['shipping review payment', { EnableAddress: false }],
  ['review payment', { EnableAddress: false, EnableShipping: false }],
  ['payment', { EnableAddress: false, EnableShipping: false, EnableReview: false }],
])('leads by %s, back, and to an order', async (road, paymentSettings) => {
  shop.memory.changes = readChanges({ settings: { paymentSettings } })
  await withSettings({ paymentSettings }, async () => {
    const checkout = await visit()
    const there = [checkout.step]
    for (; checkout.nextStep; there.push(checkout.step)) checkout.next()
    const back = [checkout.step]
    for (; checkout.lastStep; back.push(checkout.step)) checkout.back()
    expect(there.join(' ')).toBe(road)
    expect(back.toReversed()).toEqual(there)
    const total = models.cart.getTotal()
    expect([await checkout.place(), checkout.error]).toMatchObject([{ total }, undefined])
  })
})

it.each([
  { type: 'dokan', parcels: 2 },
  { type: 'woo', parcels: 1 },
])('ships $parcels parcels from two stores in a shop of type $type', async ({ type, parcels }) => {
  await withSettings({ serverSettings: { type } }, async () => {
    await visit()
    expect(models.cart.selectedShippingMethods).toHaveLength(parcels)
  })
})

it.each([['taxes', 'payment_methods'], ['coupon']])(
  'waits for %s that a lost line kept back, and asks again',
  async (...lost) => {
    await models.cart.coupon.applyCoupon('welcome10')
    const checkout = await visit()
    checkout.goTo('payment')
    expect(checkout.wayOn).toBe('free')
    // The coupon is asked about when the cart changes, and with the taxes.
    for (const path of lost) shop.trouble.fail({ path, cut: true, times: path === 'coupon' ? 4 : 2 })
    models.cart.updateQuantity(models.cart.lines[0]?.key ?? '', 2)
    expect(checkout.wayOn).toBe('waiting')
    await vi.waitFor(() => expect(checkout.wayOn).toBe('blocked'))
    checkout.retry()
    await vi.waitFor(() => expect(checkout.wayOn).toBe('free'))
  },
)

it('takes no total for final when the last question about the coupon found no answer', async () => {
  await models.cart.coupon.applyCoupon('welcome10')
  const { quote } = await visit()
  shop.trouble.fail({ path: 'coupon', cut: true, times: 2 })
  await expect(models.cart.checkWithShop()).rejects.toThrow()
  expect(quote.isTotalKnown).toBe(false)
})

it('works out everything anew when the cart changes on the way, and keeps what can be kept', async () => {
  const { cart } = models
  const checkout = await visit()
  const [first, second] = checkout.quote.shipping.offers.list
  const express = first?.shippingMethods[1]?.id ?? ''
  checkout.quote.shipping.pick(first ?? expect.fail(), express)
  checkout.goTo('payment')
  const taxes = cart.taxesTotal

  cart.addProductToCart({ product: goods[2] ?? expect.fail() })
  cart.removeItemFromCart(cart.lines[1]?.key ?? '')
  expect(checkout.quote.isTotalKnown).toBe(false)
  await vi.waitFor(() => expect(checkout.quote.isTotalKnown).toBe(true))
  expect(checkout.step).toBe('payment')
  expect(cart.taxesTotal).not.toBe(taxes)
  const chosen = cart.selectedShippingMethods.map(({ store, shippingMethods }) => [
    store?.id,
    shippingMethods[0]?.id,
  ])
  expect(chosen[0]).toEqual([first?.store?.id, express])
  expect(chosen.map(([store]) => store)).not.toContain(second?.store?.id)
  const total = cart.getTotal()
  expect((await checkout.place())?.total).toBe(total)
})

it('brings back what was typed the last time, though the cart has changed before it is read', async () => {
  const { form } = await visit()
  form.fields.set('address1', '5 Quay Lane')
  const checkout = new CheckoutModel(models)
  checkout.follow()
  models.cart.setOrderNotes('Ring twice')
  await checkout.start()
  await vi.waitFor(() => expect(checkout.form.address.address1).toBe('5 Quay Lane'))
})

it('opens while it still finds out what became of the last order', async () => {
  const customer = models.user.user?.id ?? ''
  await orderAttempts.keep({
    id: '1',
    customer,
    order: {},
    lines: [],
    way: 'website',
    state: 'paying',
    since: 0,
  })
  shop.trouble.delay(500, '/orders?')
  const checkout = new CheckoutModel(models)
  const last = vi.fn()
  void checkout.start().then(last)
  await vi.waitFor(() => expect(checkout.form.isReady).toBe(true))
  expect([last.mock.calls.length, checkout.wayOn]).toEqual([0, 'free'])
})

it('orders the cart as it is by now once a payment was given up', async () => {
  const { cart } = models
  const paid = await visit()
  cart.setPaymentMethod(new PaymentMethod({ id: 'stripe' }))
  shop.trouble.fail({ path: 'plumo_order/create', times: 2 })
  await paid.place()
  cart.addProductToCart({ product: goods[2] ?? expect.fail() })

  // By now the first order would have turned up.
  vi.setSystemTime(Date.now() + 60_000)
  const checkout = new CheckoutModel(models)
  await checkout.start()
  expect(checkout.isPaid).toBe(true)
  await checkout.giveUp()
  await vi.waitFor(() => expect(checkout.form.isReady).toBe(true))
  expect([cart.lines.length, checkout.error, shop.memory.charges.size]).toEqual([3, undefined, 0])
})

it('says that the total has changed, and charges what it then shows', async () => {
  const { cart } = models
  const raisePrice = (price: number) => {
    const sold = shop.memory.products.get(Number(cart.lines[0]?.product.id)) ?? expect.fail()
    shop.memory.products.set(sold.id, Object.assign({ ...sold }, { price, sale: undefined }))
  }
  const changed = { message: expect.stringContaining('The total has changed') }
  // The cart has just shown the old one.
  raisePrice(2000)
  const checkout = await visit()
  expect(checkout.error).toMatchObject(changed)
  const { total: taxes } = await Services.getTaxes(cart)
  expect([cart.getSubTotal() > 2000, cart.taxesTotal]).toEqual([true, taxes])
  checkout.goTo('payment')
  await vi.waitFor(() => expect(checkout.wayOn).toBe('free'))

  raisePrice(3000)
  expect(await checkout.place()).toBeUndefined()
  expect(checkout.error).toMatchObject(changed)
  const total = cart.getTotal()
  expect(total).toBeGreaterThan(3000)
  expect((await checkout.place())?.total).toBe(total)
})
