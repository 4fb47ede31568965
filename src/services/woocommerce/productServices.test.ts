import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { withSettings } from '@/common/config/withSettings'
import { pictureSizes } from '@/common/tools/pictureSizes'
import { readProductSection } from '@/entities/ProductSection'
import { createWooCommerce } from './createWooCommerce'
import { WooCommerceAPI } from './WooCommerceAPI'

const access = { url: 'https://shop.test/', consumerKey: 'ck_1', consumerSecret: 'cs_1' }

/** What was asked, without the shop's key. */
let asked: string[]
let replies: Record<string, unknown>

beforeEach(() => {
  asked = []
  replies = {}
  vi.stubGlobal('fetch', async (address: string) => {
    const request = address.replace(/[?&]consumer_key=ck_1&consumer_secret=cs_1$/, '')
    asked.push(request.replace('https://shop.test/wp-json/wc/', ''))
    const route = new URL(request).pathname.replace(/^.*\/v\d\//, '')
    return Response.json(replies[route] ?? [])
  })
})
afterEach(() => vi.unstubAllGlobals())

type Shop = ReturnType<typeof createWooCommerce>

test.each<[string, (shop: Shop) => Promise<unknown>, string]>([
  [
    'a filtered page',
    (shop) =>
      shop.fetchProductsByCategory({
        categoryId: '12',
        page: 2,
        minPrice: 0,
        maxPrice: 9.99,
        orderBy: 'price',
        order: 'asc',
        featured: false,
        attribute: 'pa_size',
        attributeTerm: '4,5',
        lang: 'de',
      }),
    'v3/products?status=publish&per_page=20&page=2&skip_cache=1&category=12&min_price=0&max_price=9&orderby=price&order=asc&featured=false&attribute=pa_size&attribute_term=4%2C5',
  ],
  [
    'every category, and an attribute without a term',
    (shop) => shop.fetchProductsByCategory({ categoryId: '-1', maxPrice: 0, attribute: 'pa_size' }),
    'v3/products?status=publish&per_page=20&page=1&skip_cache=1',
  ],
  [
    'what is on sale',
    (shop) => shop.fetchProductsByCategory({ onSale: true }),
    'v3/products?status=publish&per_page=20&page=1&skip_cache=1&on_sale=true',
  ],
  [
    'typed text',
    (shop) => shop.searchProducts({ name: 'Salz & Öl +50%', categoryId: '' }),
    'v3/products?status=publish&page=1&per_page=20&search=Salz%20%26%20%C3%96l%20%2B50%25',
  ],
  [
    'a home section',
    (shop) => shop.fetchProductsLayout({ config: { layout: 'twoColumn', tag: '7', onSale: true, limit: 8 } }),
    'v3/products?status=publish&tag=7&on_sale=true&per_page=8',
  ],
  [
    'the usual number of products, for an empty "limit"',
    (shop) => shop.fetchProductsLayout({ config: readProductSection({ category: 15, limit: null }) }),
    'v3/products?status=publish&category=15&per_page=20',
  ],
  [
    'as many products as a section can have',
    (shop) => shop.fetchProductsLayout({ config: { page: 0, limit: 500 } }),
    'v3/products?status=publish&per_page=100',
  ],
])('asks for %s', async (_, ask, address) => {
  await ask(createWooCommerce(new WooCommerceAPI(access)))
  expect(asked).toEqual([address])
})

test('leaves out a section that the shop refuses, and nothing that a new try can bring', async () => {
  const answer = (status: number, code: string) => {
    vi.stubGlobal('fetch', async () => Response.json({ code, message: 'Invalid' }, { status }))
    return createWooCommerce(new WooCommerceAPI(access)).fetchProductsLayout({ config: { category: 'x' } })
  }
  expect(await answer(400, 'rest_invalid_param')).toEqual([])
  await expect(answer(401, 'woocommerce_rest_cannot_view')).rejects.toThrow('Invalid')
})

test('asks an older shop in which sizes it has the pictures of a list', async () => {
  const src = 'https://shop.test/bag.jpg'
  const srcset = `${src} 1600w, https://shop.test/bag-240x300.jpg 240w`
  const shop = createWooCommerce(new WooCommerceAPI(access))
  replies['products'] = [{ id: 1, images: [{ id: 2, src, srcset }] }]
  await shop.fetchProductsByCategory({})
  expect(pictureSizes(src)).toBe(srcset)
  expect(asked).toHaveLength(1)

  replies['products'] = [{ id: 1, images: [{ id: 2, src }] }]
  await shop.searchProducts({ name: 'bag' })
  expect(asked.at(-1)).toBe('store/v1/products?include=1&per_page=1&_fields=images')
})

test('finds a product once, by its number first, or by that of a variation', async () => {
  vi.stubGlobal('fetch', async (address: string) => {
    if (address.includes('include=9')) return Response.json([{ id: 9 }])
    const numbered = [{ id: 3 }, { id: 91, type: 'variation', parent_id: 9 }]
    return Response.json(address.includes('sku=') ? numbered : [{ id: 1 }, { id: 3 }])
  })
  await withSettings({ advancedSettings: { EnableSkuSearch: true } }, async () => {
    const found = await createWooCommerce(new WooCommerceAPI(access)).searchProducts({ name: 'A3' })
    expect(found.map(({ id }) => id)).toEqual(['3', '9', '1'])
  })
})

test('counts a product in the bin as gone, and an answer without one as a failure', async () => {
  replies['products/5'] = { id: 5, status: 'publish' }
  replies['products/6'] = { id: 6, status: 'trash' }
  const shop = createWooCommerce(new WooCommerceAPI(access))
  expect((await shop.getProduct('5')).id).toBe('5')
  await expect(shop.getProduct('6')).rejects.toMatchObject({ kind: 'refused' })
  await expect(shop.getProduct('7')).rejects.toMatchObject({ kind: 'broken' })
})

test('asks for a product once in each language', async () => {
  await withSettings({ advancedSettings: { isMultiLanguages: true } }, async () => {
    const shop = createWooCommerce(new WooCommerceAPI(access))
    replies = { 'products/5': { id: 5 } }
    for (const lang of ['en', 'de', 'en']) await shop.getProduct('5', { lang })
    expect(asked).toEqual(['v3/products/5?lang=en', 'v3/products/5?lang=de'])
  })
})

test('asks by itself for what the list of a language lacks, and fails for that alone', async () => {
  const sold = { status: 'publish', price: '5' }
  vi.stubGlobal('fetch', async (address: string) => {
    const { pathname, search } = new URL(address)
    asked.push(pathname.replace('/wp-json/wc/v3/', ''))
    if (search.includes('include=')) return Response.json([{ id: 1, ...sold }])
    if (pathname.endsWith('/2')) return Response.json({ id: 2, ...sold })
    const code = pathname.endsWith('/3') ? 'woocommerce_rest_product_invalid_id' : 'too_fast'
    return Response.json({ code, message: 'No.' }, { status: 404 })
  })
  const ask = async (isMultiLanguages: boolean) =>
    withSettings({ advancedSettings: { isMultiLanguages } }, async () => {
      asked = []
      const shop = createWooCommerce(new WooCommerceAPI(access))
      const answers = ['1', '2', '3', '4'].map((id) =>
        shop.getProduct(id, { lang: 'de' }).then(
          (product) => product.id,
          ({ code }) => code,
        ),
      )
      return Promise.all(answers)
    })
  const gone = 'woocommerce_rest_product_invalid_id'
  expect(await ask(true)).toEqual(['1', '2', gone, 'too_fast'])
  expect(asked).toEqual(['products', 'products/2', 'products/3', 'products/4'])
  expect(await ask(false)).toEqual(['1', gone, gone, gone])
  expect(asked).toEqual(['products'])
  await withSettings({ advancedSettings: { isMultiLanguages: true } }, async () => {
    const shop = createWooCommerce(new WooCommerceAPI(access))
    const ask = (...ids: string[]) => shop.getProductVariations({ id: '7' }, { ids, lang: 'de' })
    expect((await ask('1', '2')).map(({ id }) => id)).toEqual(['1', '2'])
    await expect(ask('1', '4')).rejects.toMatchObject({ code: 'too_fast' })
  })
})

test.each([
  [99, 80, 1],
  [109, 94, 3],
  [350, 190, 5],
])('finds all of %d categories where WooCommerce counts %d', async (all, counted, questions) => {
  const rows = Array.from({ length: all }, (_, place) => ({ id: place }))
  vi.stubGlobal('fetch', async (address: string) => {
    const { searchParams } = new URL(address)
    const start = 100 * (Number(searchParams.get('page')) - 1)
    const sorted = searchParams.get('order') === 'desc' ? rows.toReversed() : rows
    asked.push(address)
    return Response.json(start < counted ? sorted.slice(start, start + 100) : [])
  })
  const found = await createWooCommerce(new WooCommerceAPI(access)).getCategories({ isFresh: true })
  expect(found.map(({ id }) => Number(id))).toEqual(rows.map(({ id }) => id))
  expect(asked).toHaveLength(questions)
})
