/*
 * Checks that a bought file opens at the address its buyer receives, and that near misses are
 * refused. Two accounts sign in, the first file on the buyer's list is opened by its given address
 * and by altered ones, and then the other account asks for both lists.
 */
import { expect, test } from 'vitest'
import { catalogue } from '../../content/index.ts'
import { openShop } from '../testShop.ts'

test('a file opens for whoever has paid for it, at an address that nobody else is told', async () => {
  const { get, send, shop } = openShop(catalogue)
  const signIn = async (username: string) =>
    (await send('plumo_user/generate_auth_cookie', { username, password: username })).body.cookie
  const [buyer, other] = [await signIn('shopper'), await signIn('vendor')]
  const idOf = (username: string) => catalogue.customers.find((one) => one.username === username)?.id

  const { body: files } = await get(`v2/customers/${idOf('shopper')}/downloads`, {}, buyer)
  expect(files.map((file: { download_name: string }) => file.download_name)).toEqual([
    'Garden planner',
    'Sowing calendar',
  ])
  const [{ download_url, product_id, file }] = files
  const open = async (address: string) => (await shop.fetch(new Request(address))).status
  expect(await open(download_url)).toBe(200)
  expect(await open(file.file)).toBe(403)
  // Order key and email are swapped one at a time, because the route must find a single order that
  // matches both.
  expect(await open(download_url.replace(/order=[^&]*/, 'order=wc_order_5101'))).toBe(403)
  expect(await open(download_url.replace(/email=[^&]*/, 'email=vendor%40shop.example'))).toBe(403)

  expect((await get(`v2/customers/${idOf('shopper')}/downloads`, {}, other)).status).toBe(403)
  expect((await get(`v2/customers/${idOf('vendor')}/downloads`, {}, other)).body).toEqual([])
  // The public product reply must not give away where the file lies.
  expect(JSON.stringify((await get(`v2/products/${product_id}`, {}, buyer)).body)).not.toContain('.pdf')
})
