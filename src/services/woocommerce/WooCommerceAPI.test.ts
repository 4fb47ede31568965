import { afterEach, expect, test, vi } from 'vitest'
import { createDemoShop } from '@/../demo-shop/createDemoShop.ts'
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
