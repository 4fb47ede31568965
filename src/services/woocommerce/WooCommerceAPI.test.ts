import { afterEach, expect, test, vi } from 'vitest'
import { createDemoShop } from '@/../demo-shop/createDemoShop.ts'
import { createWooCommerce } from './createWooCommerce'
import { WooCommerceAPI } from './WooCommerceAPI'

afterEach(() => vi.unstubAllGlobals())

test('signs what it asks of a shop without https', async () => {
  const shop = createDemoShop()
  vi.stubGlobal('fetch', (address: string, init: RequestInit) => shop.fetch(new Request(address, init)))
  const search = (consumerSecret: string) =>
    new WooCommerceAPI({ url: 'http://shop.test/', consumerKey: 'ck_demo', consumerSecret }).getList(
      'products',
      {
        search: "Öl, Brot + Salz (50%)*~!'",
        per_page: 5,
      },
    )

  await expect(search('cs_demo')).resolves.toEqual([])
  await expect(search('cs_other')).rejects.toMatchObject({
    kind: 'refused',
    message: 'Invalid signature - provided signature does not match.',
  })
})

test('a page cache, which knows addresses alone, gives nobody what belongs to another shopper', async () => {
  const pages = new Map<string, string>()
  vi.stubGlobal('fetch', async (address: string, { headers }: RequestInit) => {
    if (!pages.has(address)) pages.set(address, JSON.stringify({ asked: headers }))
    return new Response(pages.get(address))
  })
  const api = new WooCommerceAPI({ url: 'https://shop.test/', consumerKey: 'demo', consumerSecret: 'demo' })
  for (const cookie of ['ann', 'bob']) {
    const answer = { asked: { 'User-Cookie': cookie } }
    await expect(api.askRoute('api/plumo_woo/cart', { cookie })).resolves.toMatchObject(answer)
    await expect(api.getAsync('orders', {}, { cookie })).resolves.toMatchObject(answer)
  }
})

test('a guest’s order is found although a page cache has kept that there was none', async () => {
  const pages = new Map<string, string>()
  const orders: object[] = []
  vi.stubGlobal('fetch', async (address: string) => {
    if (!pages.has(address)) pages.set(address, JSON.stringify(orders))
    return new Response(pages.get(address))
  })
  const api = new WooCommerceAPI({ url: 'https://shop.test/', consumerKey: 'demo', consumerSecret: 'demo' })
  const find = () => createWooCommerce(api).getGuestOrders({ attemptId: '1-2-3-4' })
  expect(await find()).toEqual([])
  orders.push({ id: 7 })
  expect(await find()).toMatchObject([{ id: '7' }])
})
