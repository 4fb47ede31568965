import { afterEach, expect, test, vi } from 'vitest'
import { User } from '@/entities/User'
import { orderServices } from './orderServices'
import { WooCommerceAPI } from './WooCommerceAPI'

afterEach(() => vi.unstubAllGlobals())

test('of what the shop lists, only what the shopper has ordered is an order', async () => {
  vi.stubGlobal('fetch', async () =>
    Response.json([
      { id: 4, parent_id: 0, status: 'checkout-draft' },
      { id: 3, parent_id: 1, status: 'processing' },
      { id: 2, parent_id: 1, status: 'processing' },
      { id: 1, parent_id: 0, status: 'processing' },
    ]),
  )
  const api = new WooCommerceAPI({ url: 'https://shop.test/', consumerKey: '', consumerSecret: '' })
  const orders = await orderServices(api).getMyOrders({ userModel: { user: new User({ id: '7' }) } })
  expect(orders.map(({ id }) => id)).toEqual(['1'])
})
