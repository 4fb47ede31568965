/*
 * Asks a small test shop for products over its HTTP interface and compares the ids, in order, with
 * those expected. Tables cover the filters, orders and refused parameters; two longer tests cover
 * what version 2 does differently and how equal dates are ordered across pages. The expected ids
 * rest on the products in `small`, so a change there can alter many rows.
 */
import { expect, test } from 'vitest'
import { openShop, small } from './testShop.ts'

// Each row holds a name, the query and the ids in the order in which they must come.
test.each<[string, Record<string, string | number | boolean>, number[]]>([
  ['newest first', {}, [14, 13, 12, 11, 10]],
  ['a page', { per_page: 2, page: 2 }, [12, 11]],
  ['a page past the end', { per_page: 2, page: 4 }, []],
  ['a category with those below it', { category: 1 }, [14, 13, 12, 10]],
  ['several terms, written with a comma too many', { attribute: 'pa_size', attribute_term: '23,24,' }, [11]],
  ['featured', { featured: true }, [12]],
  ['on sale, planned sales left out', { on_sale: true }, [12]],
  ['any variation within the price', { min_price: 60, max_price: 80 }, [12, 11]],
  ['in stock', { stock_status: 'instock', category: 1 }, [14, 12, 10]],
  ['words without case and accents', { search: 'CREME chair' }, [12]],
  ['an article number', { sku: 'sku-13' }, [13]],
  ['cheapest first', { orderby: 'price', order: 'asc' }, [14, 10, 13, 11, 12]],
  ['nothing for a slug in the place of a number', { category: 'home' }, []],
  ['by name', { orderby: 'title', order: 'asc', per_page: 2 }, [12, 14]],
  ['the same for whoever is signed in', { user_id: 2, category: 3 }, [11]],
])('lists %s', async (_, query, ids) => {
  const { body, headers } = await openShop().get('v3/products', query)
  expect(body.map(({ id }: { id: number }) => id)).toEqual(ids)
  // The header counts all matches, not those on the page. Without `per_page` that is the number of
  // ids; the row by name shows 2 of 5, hence the 5. Rows with a `page` are left out, as their ids
  // don't tell the total.
  if (!('page' in query))
    expect(headers.get('X-WP-Total')).toBe(String(Math.max(ids.length, query['per_page'] ? 5 : 0)))
})

test.each([
  [{ page: 'null' }, 'page'],
  [{ per_page: 101 }, 'per_page'],
  [{ orderby: 'color' }, 'orderby'],
])('refuses %o', async (query, name) => {
  const { status, body } = await openShop().get('v2/products', query)
  // The message names the parameter at fault, so each row must break just one.
  expect([status, body.code, body.message]).toEqual([
    400,
    'rest_invalid_param',
    `Invalid parameter(s): ${name}`,
  ])
})

test('leaves to the app what a stock WooCommerce leaves to it', async () => {
  const { get } = openShop()
  const ids = async (path: string, query = {}) =>
    (await get(path, query)).body.map(({ id }: { id: number }) => id)
  // The newest variation comes first, and version 2 doesn't know products by price.
  expect(await ids('v2/products/11/variations')).toEqual([112, 111])
  expect(await ids('v2/products/11/variations', { orderby: 'menu_order', order: 'asc' })).toEqual([111, 112])
  // The order by price is ignored rather than refused: the ids come in rising order, whereas
  // version 3 gives 14, 10, 13, 11, 12 above.
  expect(await ids('v2/products', { orderby: 'price', order: 'asc' })).toEqual([10, 11, 12, 13, 14])
  // No slugs, but for the attribute itself.
  const { body } = await get('v2/products/11')
  expect(body).not.toHaveProperty('attributesData')
  expect(body.attributes[1]).toMatchObject({ name: 'Size', slug: 'pa_size', options: ['Small', 'Medium'] })
  // Terms come by name, with the place that the owner gave them.
  const terms = (await get('v2/products/attributes/2/terms')).body
  // The places 2 and 1 show that the order comes from the names, not from `menu_order`.
  expect(terms.map((term: { name: string; menu_order: number }) => [term.name, term.menu_order])).toEqual([
    ['Medium', 2],
    ['Small', 1],
  ])
})

test('lists by date, and what has the same date by number, over all pages', async () => {
  // Product 10 is the newest and 14 the oldest; 11, 12 and 13 fall back to the same date, 2.
  const dates: Record<number, number> = { 10: 3, 14: 1 }
  const products = small.products.map((product) => ({
    ...product,
    created: new Date(dates[product.id] ?? 2),
  }))
  const { get } = openShop({ ...small, products })
  const pages = await Promise.all([1, 2, 3].map((page) => get('v3/products', { page, per_page: 2 })))
  // The three with the same date come by falling number, 13, 12, 11. They are split between the
  // first two pages, so an unsteady order would repeat or lose one.
  expect(pages.flatMap(({ body }) => body.map(({ id }: { id: number }) => id))).toEqual([10, 13, 12, 11, 14])
})
