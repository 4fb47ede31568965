import { afterEach, describe, expect, it, vi } from 'vitest'
import { ProductAddons } from '@/entities/ProductAddons'
import { createWooCommerce } from './createWooCommerce'
import { WooCommerceAPI } from './WooCommerceAPI'

// Each answer counts, however soon it comes after the last one.
vi.mock('../keptAnswer', () => ({ keptAnswer: (_: string, ask: () => unknown) => ask() }))

const access = { url: 'https://shop.test/', consumerKey: '', consumerSecret: '' }
const cartModel = { lines: [], selectedShippingMethods: [], rewardTotal: 0 } as never
type Shop = ReturnType<typeof createWooCommerce>

/** What the shop makes of an amount in its reply. */
type Read = (shop: Shop, reply: (body: unknown) => void, amount: unknown) => Promise<unknown>

const taxes: Read = (shop, reply, amount) => {
  reply({ items: [], taxes_total: amount })
  return shop.getTaxes(cartModel).then(({ total }) => total)
}
const tax: Read = (shop, reply, value) => {
  reply({ items: [{ label: 'VAT', value }], taxes_total: 1 })
  return shop.getTaxes(cartModel).then(({ items }) => items[0]?.amount)
}
const shipping: Read = (shop, reply, cost) => {
  reply([{ id: 'flat', label: 'Flat rate', cost }])
  return shop.getShippingMethods({ cartModel }).then(([method]) => method?.cost)
}
const discount: Read = (shop, reply, discount) => {
  reply({ coupon: { code: 'save' }, discount })
  return shop.getDiscount({ cartModel, couponCode: 'save' }).then((answer) => answer.discount)
}
const points: Read = (shop, reply, cart_price_rate) => {
  reply({ points: 100, cart_price_rate, cart_points_rate: 10 })
  return shop.getMyPoint('ann|1').then(({ cartPriceRate }) => cartPriceRate)
}
const currencyRate: Read = (shop, reply, rate) => {
  reply({ aed: { rate: 1 }, usd: { rate } })
  return shop.getCurrencyRate().then(({ USD }) => USD)
}

afterEach(() => vi.unstubAllGlobals())

it.each<[string, number, unknown, boolean]>([
  ['the shop has', 200, [{ id: 1 }], true],
  ['there are not', 200, [], false],
  ['the app may not see', 403, { message: 'Sorry, you cannot list resources.' }, false],
])('offers coupons that %s', async (_, status, body, isOffered) => {
  vi.stubGlobal('fetch', async () => Response.json(body, { status }))
  await expect(createWooCommerce(new WooCommerceAPI(access)).hasCoupons()).resolves.toBe(isOffered)
})

it.each([
  ['the shop refuses', 403, { message: 'Points are switched off.' }],
  ['the shop no longer knows', 404, { code: 'rest_no_route', message: 'No route.' }],
])('has no points that %s to tell', async (_, status, body) => {
  vi.stubGlobal('fetch', async () => Response.json(body, { status }))
  const { points } = await createWooCommerce(new WooCommerceAPI(access)).getMyPoint('ann|1')
  expect(points).toBe(0)
})

describe('an amount in a reply of the shop', () => {
  const odd = [null, [], {}, '', '1,250.00', '12,50', '5 AED', true]
  const failure = 'Something went wrong. Please try again later.'

  it.each<[what: string, read: Read, absent: unknown]>([
    ['all taxes', taxes, failure],
    ['one tax', tax, 0],
    ['a way to ship', shipping, 0],
    ['a discount', discount, 0],
    ['the worth of points', points, failure],
    ['a currency rate', currencyRate, failure],
  ])('%s: is read, or fails, and is never taken for 0', async (_, read, absent) => {
    let body: unknown
    vi.stubGlobal('fetch', async () => Response.json(body))
    const shop = createWooCommerce(new WooCommerceAPI(access))
    const found: unknown[] = []
    for (const amount of [12.5, '12.50', undefined, ...odd]) {
      const answer = read(shop, (reply) => (body = reply), amount)
      found.push(await answer.catch(({ message }: Error) => message))
    }
    expect(found).toEqual([12.5, 12.5, absent, ...odd.map(() => failure)])
  })

  it('leaves out an extra whose price cannot be read, which would be free', () => {
    const options = [undefined, null, '', '2.50', 4, 'ask', true, []].map((price, index) => ({
      label: String(index),
      price,
    }))
    const group = ProductAddons.fromJson({ name: 'Wrapping', type: 'checkbox', options })
    expect(group.options.map(({ price }) => price)).toEqual([undefined, undefined, undefined, 2.5, 4])
  })
})
