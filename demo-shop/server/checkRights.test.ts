import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { catalogue } from '../content/index.ts'
import { openShop } from './testShop.ts'

const [shopper, vendor] = ['shopper', 'vendor'].map(
  (name) => catalogue.customers.find(({ username }) => username === name) ?? expect.fail(name),
)
const order = catalogue.orders.find(({ customer }) => customer === shopper?.id) ?? expect.fail('no order')
// All of it comes from the vendor's store.
const sold = catalogue.orders.at(-1) ?? expect.fail('no order')
const product = catalogue.products.find(({ type }) => type === 'variable') ?? expect.fail('no product')

// Who asks: nobody but the app with its key, a shopper who is signed in, and another one.
test.each<[string, number, number, number]>([
  ['v3/products', 200, 200, 200],
  [`v2/products/${product.id}`, 200, 200, 200],
  [`v2/products/${product.id}/variations`, 200, 200, 200],
  ['v2/products/categories', 200, 200, 200],
  ['v2/products/tags', 200, 200, 200],
  ['v2/products/attributes', 200, 200, 200],
  ['v2/products/attributes/1/terms', 200, 200, 200],
  ['v2/coupons', 200, 200, 200],
  ['v2/plumo/cache', 200, 200, 200],
  ['v2/plumo/wcfm-stores', 200, 200, 200],
  ['v2/plumo/get-nearby-stores?latitude=25&longitude=55&distance=10', 200, 200, 200],
  [`v2/orders?customer=${shopper?.id}`, 403, 200, 403],
  [`v2/orders?customer=${shopper?.id}&include=${order.id}`, 403, 200, 403],
  [`v2/orders/${order.id}`, 403, 200, 403],
  [`v2/orders/${order.id}/notes?type=customer`, 403, 200, 403],
  [`v2/orders/${sold.id}`, 403, 200, 403],
  [`v2/orders/${sold.id}/notes`, 403, 200, 200],
  [`v2/customers/${shopper?.id}`, 403, 200, 403],
  [`v2/customers/${shopper?.id}/downloads`, 403, 200, 403],
  ['v2/orders', 403, 403, 403],
  ['v2/orders?customer=0', 403, 403, 403],
  ['v2/customers', 403, 403, 403],
  ['v3/products/reviews', 403, 403, 403],
  ['v3/payment_gateways', 403, 403, 403],
  ['v4/orders', 404, 404, 404],
])('%s answers the key with %i, its owner with %i and others with %i', async (route, ...statuses) => {
  const { get, send } = openShop(catalogue)
  const [path = '', query] = route.split('?')
  const signIn = async (username = '') =>
    (await send('plumo_user/generate_auth_cookie', { username, password: username })).body.cookie
  const cookies = ['', await signIn(shopper?.username), await signIn(vendor?.username)]
  const ask = (cookie: string) => get(path, Object.fromEntries(new URLSearchParams(query)), cookie)
  const answers = await Promise.all(cookies.map(ask))
  expect(answers.map(({ status }) => status)).toEqual(statuses)
})

test('the key that owners make by the README opens all that the one of the demo shop does', () => {
  const php = readFileSync('docs/storefront-key.php', 'utf8')
  const pattern = /preg_match\( '#(.*?)#', \$request->get_route/.exec(php)?.[1] ?? expect.fail('no pattern')
  const opened = ['products', 'products/1/variations', 'variations', 'coupons', 'plumo/cache', 'orders/1']
  expect(opened.filter((route) => !new RegExp(pattern).test(`/wc/v3/${route}`))).toEqual([])
  expect('/wc/v3/payment_gateways').not.toMatch(new RegExp(pattern))
})

test('a coupon says to nobody else whom it is for, or who has used it', async () => {
  const { get, send } = openShop(catalogue)
  const account = { username: shopper?.username, password: shopper?.username }
  const { cookie } = (await send('plumo_user/generate_auth_cookie', account)).body
  const namesIn = async (login?: string) =>
    (await get('v2/coupons', { per_page: 100 }, login)).body.flatMap(
      (coupon: Record<string, string[]>) => coupon['email_restrictions'] ?? [],
    )
  expect([await namesIn(), await namesIn(cookie)]).toEqual([[], [shopper?.email]])
})
