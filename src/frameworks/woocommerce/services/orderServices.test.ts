import { afterEach, expect, test, vi } from 'vitest'
import { User } from '@/models/entities/User'
import { orderServices } from './orderServices'
import { WooCommerceAPI } from './WooCommerceAPI'

afterEach(() => vi.unstubAllGlobals())

test('a checkout that was only opened on the website is no order', async () => {
  vi.stubGlobal('fetch', async () =>
    Response.json([
      { id: 2, status: 'checkout-draft' },
      { id: 1, status: 'processing' },
    ]),
  )
  const api = new WooCommerceAPI({ url: 'https://shop.test/', consumerKey: '', consumerSecret: '' })
  const orders = await orderServices(api).getMyOrders({ userModel: { user: new User({ id: '7' }) } })
  expect(orders.map(({ id }) => id)).toEqual(['1'])
})
