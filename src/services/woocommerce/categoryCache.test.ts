import { afterEach, expect, test, vi } from 'vitest'
import { Services } from '@/services/Services'
import { openDemoShop } from '@/services/testShop'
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
  await shop.fetchProductsLayout({ config: { category: '25', limit: 12, page: 2 } })
  expect(asked.splice(1)).toEqual(['v3/products 25', 'v3/products 36', 'v3/products 25'])
  // The sections of the home page may want only some of a category.
  const sections = ['50', '51'].map((category) =>
    shop.fetchProductsLayout({ config: { layout: 'card', category, featured: true } }),
  )
  await Promise.all(sections)
  expect(asked.slice(1)).toEqual(['v3/products 50', 'v3/products 51'])
})

test('a list that begins with what the cards have asked for lacks none of its products', async () => {
  openDemoShop().memory.sell('large')
  const [category, other] = await Services.getCategories()
  const { id, count = 0 } = category!
  const cards = [id, other!.id].map((one) => Services.fetchProductsLayout({ config: { category: one } }))
  expect((await Promise.all(cards))[0]).toHaveLength(20)
  const pages = Array.from({ length: Math.ceil(count / 20) }, (_, i) =>
    Services.fetchProductsByCategory({ categoryId: id, page: i + 1 }),
  )
  const ids = (await Promise.all(pages)).flat().map((product) => product.id)
  expect([ids.length, new Set(ids).size]).toEqual([count, count])
})
