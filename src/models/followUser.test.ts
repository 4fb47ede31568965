import { expect, test, vi } from 'vitest'
import { changeSettings } from '@/common/config/changeSettings'
import { withSettings } from '@/common/config/withSettings'
import { ShopError } from '@/common/http/ShopError'
import { openStorage, preferences } from '@/common/storage'
import { pause } from '@/common/tools/pause'
import { Address } from '@/entities/Address'
import { Order } from '@/entities/Order'
import { Product } from '@/entities/Product'
import { User } from '@/entities/User'
import { Services } from '@/services/Services'
import { endLeftLogins, leaveLogin } from './leftLogins'
import { createModels } from './Models'

// The cloud would be waited for, and has tests of its own.
changeSettings({ advancedSettings: { EnableFirebase: false } })

const settle = () => pause(5)

const cap = new Product({ id: '16', name: 'Cap', price: 16, type: 'simple', inStock: true })
const users: Record<string, User> = {
  ann: new User({ id: '7', name: 'Ann', cookie: 'ann|1' }),
  bob: new User({ id: '8', name: 'Bob', cookie: 'bob|1' }),
}

/** Every item on this device that holds something, by store and name. */
async function kept() {
  const items = {
    vendelo: ['cart', 'userInfo', 'shippingAddress', 'wishlist', 'recent', 'notifications'],
    address: ['data'],
    data_order: ['orders'],
    preferences: ['recentSearches', 'saved_coupon'],
  }
  const found: string[] = []
  for (const [name, keys] of Object.entries(items)) {
    for (const key of keys) {
      const value = await openStorage(name).get(key)
      if (value !== undefined && !(Array.isArray(value) && value.length === 0)) found.push(key)
    }
  }
  return found
}

test('the next shopper finds the cart, the wishes and what was looked at, and nothing of the person', async () => {
  Services.install({
    login: async ({ username }) => users[username] ?? Promise.reject(new Error('nobody')),
    getCustomerInfo: async ({ id }) => ({ billing: { first_name: `customer ${id}`, city: 'Dubai' } }),
    getDownloads: async ({ name }) => [
      { productId: '16', orderId: '1', name, url: 'https://shop.test/file' },
    ],
    getMyOrders: async ({ userModel }) => [new Order({ id: `order of ${userModel.user?.name}` })],
  })
  const { user, cart, download, order, recent, wishList } = createModels()

  await user.login({ username: 'ann', password: '' })
  expect([cart.user?.id, (await cart.getAddress())?.firstName]).toEqual(['7', 'customer 7'])

  cart.addProductToCart({ product: cap })
  cart.setAddress(new Address({ firstName: 'Ann', address1: 'High Street 1' }))
  cart.setOrderNotes('The bell is broken')
  cart.setRewardTotal(5)
  wishList.addToWishlist(cap)
  recent.addRecentProduct(cap)
  recent.addKeyword('cap')
  await order.getMyOrder()
  await download.load()
  await openStorage('address').set('data', [{ city: 'Dubai' }])
  await openStorage('data_order').set('orders', [{ id: '1' }])
  await openStorage('vendelo').set('notifications', ['{}'])
  await preferences.set('saved_coupon', 'gift')

  await user.logout()
  await settle()
  expect(await kept()).toEqual(['cart', 'wishlist', 'recent', 'recentSearches'])
  expect([cart.user, cart.address, cart.notes, cart.rewardTotal]).toEqual([
    undefined,
    undefined,
    undefined,
    0,
  ])
  expect(order.list.items).toEqual([])
  expect(cart.totalCartQuantity).toBe(1)
  expect([wishList.products, recent.products].map(([product]) => product?.id)).toEqual(['16', '16'])

  await user.login({ username: 'bob', password: '' })
  expect([cart.user?.id, (await cart.getAddress())?.firstName]).toEqual(['8', 'customer 8'])
  expect(download.filesOf('16')).toBeUndefined()
  await order.getMyOrder()
  expect(order.list.items.map(({ id }) => id)).toEqual(['order of Bob'])
})

test('an expired sign-in keeps everything for its owner, and for nobody else', async () => {
  Services.install({ getUserInfo: async () => undefined })
  const before = createModels()
  await before.user.ready
  await before.user.login({ username: 'ann', password: '' })
  before.wishList.addToWishlist(cap)
  before.cart.setAddress(new Address({ firstName: 'Ann' }))
  await before.user.refresh()
  expect([before.user.loggedIn, before.user.isExpired]).toEqual([false, true])

  const { user, cart, wishList } = createModels()
  await user.ready
  await user.login({ username: 'ann', password: '' })
  expect([(await cart.getAddress())?.firstName, wishList.products.length]).toEqual(['Ann', 1])
  cart.addProductToCart({ product: cap })
  cart.setOrderNotes('Ring twice')
  cart.setRewardTotal(5)
  expect(cart.rewardTotal).toBe(5)
  await user.refresh()
  // By now somebody else may hold the phone.
  expect([user.loggedIn, cart.address, cart.notes]).toEqual([false, undefined, undefined])
  expect(cart.rewardTotal).toBe(0)
  await user.login({ username: 'ann', password: '' })
  const address = await cart.getAddress()
  expect([address?.firstName, cart.notes, cart.rewardTotal]).toEqual(['Ann', 'Ring twice', 5])
  await user.login({ username: 'bob', password: '' })
  expect([(await cart.getAddress())?.firstName, cart.notes]).toEqual(['customer 8', undefined])
})

test('the logins of whoever signs out without a connection end once there is one, and no newer login', async () => {
  const valid: string[] = []
  const missed: string[] = []
  let isOnline = true
  Services.install({
    async login() {
      const cookie = `login ${valid.length}`
      valid.push(cookie)
      return new User({ ...users.ann, cookie })
    },
    async logout(cookie) {
      if (!isOnline) missed.push(cookie)
      if (!isOnline) throw new ShopError('offline')
      if (!valid.includes(cookie)) throw new ShopError('refused')
      valid.splice(valid.indexOf(cookie), 1, 'ended')
    },
  })
  const { user } = createModels()
  await user.ready
  for (let i = 0; i < 2; i++) {
    await user.login({ username: 'ann', password: '' })
    isOnline = false
    await user.logout()
    await vi.waitFor(() => expect(missed).toContain(`login ${i}`))
    isOnline = true
  }
  await user.login({ username: 'ann', password: '' })
  expect(valid).toEqual(['login 0', 'login 1', 'login 2'])
  // The shop may have ended one by itself.
  valid[1] = 'ended'
  await endLeftLogins()
  expect(valid).toEqual(['ended', 'ended', 'login 2'])
  expect(await openStorage('vendelo').get('leftLogins')).toBeUndefined()

  // A shop that can end none mustn't leave them on the device.
  Services.install({
    logout: () => Promise.reject(new ShopError('broken', undefined, { code: 'rest_no_route' })),
  })
  await leaveLogin('login 2')
  await endLeftLogins()
  expect(await openStorage('vendelo').get('leftLogins')).toBeUndefined()
})

test('an address and a website’s cart that the shop tells late are for nobody but their owner', async () => {
  const tell: Record<string, (answer: never) => void> = {}
  const late = (what: string) => () => new Promise<never>((resolve) => (tell[what] = resolve))
  Services.install({
    login: async () => users.ann!,
    getCustomerInfo: late('address'),
    getCartInfo: late('cart'),
  })
  const { user, cart } = createModels()
  await withSettings({ advancedSettings: { EnableSyncCartFromWebsite: true } }, async () => {
    await user.login({ username: 'ann', password: '' })
    const asked = cart.getAddress()
    await settle()
    await user.logout()
    tell['address']?.({ billing: { first_name: 'Ann', address_1: '2 Oak Road' } } as never)
    tell['cart']?.([{ product: { id: 'tea', price: 16 }, quantity: 2, choices: [] }] as never)
    await asked
    await settle()
  })
  expect(cart.address).toBeUndefined()
  expect(cart.lines.map(({ product }) => product.id)).not.toContain('tea')
})
