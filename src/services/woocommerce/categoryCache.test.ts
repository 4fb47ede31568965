import { afterEach, expect, test, vi } from 'vitest'
import { createWooCommerce } from './createWooCommerce'
import { WooCommerceAPI } from './WooCommerceAPI'

afterEach(() => vi.unstubAllGlobals())

test('the cards of the category menu share one question, whose full lists open without another', async () => {
  const asked: string[] = []
  const rows = (count: number) =>
    Array.from({ length: count }, (_, i) => ({ id: i + 1, categories: [{ id: 1 }] }))
  vi.stubGlobal('fetch', async (address: string) => {
    const { pathname, searchParams } = new URL(address)
    asked.push(
      `${pathname.split('/wc/')[1]} ${searchParams.get('categoryIds') ?? searchParams.get('category')}`,
    )
    return Response.json(pathname.endsWith('cache') ? { 25: rows(20), 36: rows(3) } : rows(1))
  })
  const shop = createWooCommerce(
    new WooCommerceAPI({ url: 'https://shop.test', consumerKey: '', consumerSecret: '' }),
  )
  const cards = ['25', '36', '40'].map((category) =>
    shop.fetchProductsLayout({ config: { category, limit: 12 } }),
  )
  expect((await Promise.all(cards)).map(({ length }) => length)).toEqual([12, 3, 0])

  const [first] = await shop.fetchProductsByCategory({ categoryId: '25' })
  expect(first?.categoryId).toBe('25')
  expect(asked).toEqual(['v2/plumo/category/cache 25,36,40'])
  await shop.fetchProductsByCategory({ categoryId: '25', onSale: true })
  await shop.fetchProductsByCategory({ categoryId: '36' })
  expect(asked.slice(1)).toEqual(['v3/products 25', 'v3/products 36'])
})
