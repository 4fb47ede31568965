import { afterEach, expect, test, vi } from 'vitest'
import { createDemoShop } from '../../demo-shop/createDemoShop'
import { findMistakeOfKey } from './shopKey'

afterEach(() => vi.unstubAllGlobals())

const shop = createDemoShop()
const answer = (status: number) => async () => Response.json({ message: 'No.' }, { status })
/** A key that reads products and this, and that gets this status when it writes. */
const open =
  (part: string, writing = 401) =>
  (address: string, { method }: RequestInit) =>
    answer(method === 'POST' ? writing : /products\?/.test(address) || address.includes(part) ? 200 : 403)()
/** As `fetch` tells it once it has followed. */
const sendOn = async () =>
  Object.defineProperties(Response.json([]), {
    redirected: { value: true },
    url: { value: 'https://www.shop.test/wp-json/wc/v3/products' },
  })

/** WordPress keeps them to itself where JSON is asked for. */
const printWarnings = async (address: string, init: RequestInit) =>
  new Headers(init.headers).get('Accept') === 'application/json'
    ? shop.fetch(new Request(address, init))
    : new Response('<b>Warning</b>: …\n[]')

/** A server that limits requests: every other question for the orders comes too early. */
let asked = 0
const putOff = async (address: string, init: RequestInit) =>
  address.includes('/orders') && asked++ % 2 === 0
    ? new Response('Too many requests', { status: 429 })
    : open('/orders')(address, init)

test.each<[string, (address: string, init: RequestInit) => Promise<Response>, string | undefined]>([
  ['reads the catalogue alone', (address, init) => shop.fetch(new Request(address, init)), undefined],
  ['reads a catalogue with PHP warnings', printWarnings, undefined],
  ['is unknown', answer(401), 'refuses VITE_CONSUMER_KEY with VITE_CONSUMER_SECRET: "No."'],
  ['finds no shop', answer(404), 'There is no WooCommerce at'],
  ['finds another website', async () => new Response('<p>Hello</p>'), 'There is no WooCommerce at'],
  ['is sent on', sendOn, 'answers at https://www.shop.test:'],
  ['opens the gateways', open('gateways'), 'KEY reads the secrets of your payment gateways, and anybody'],
  ['opens the orders', open('/orders'), 'KEY reads all orders, and anybody'],
  ['opens them at the second try', putOff, 'KEY reads all orders, and anybody'],
  ['writes products', open('/products', 200), 'KEY may write, and anybody'],
  ['writes, though no products', open('/products', 403), 'KEY may write, and anybody'],
])('what the build says of a key that %s', async (_, fetch, mistake) => {
  vi.stubGlobal('fetch', fetch)
  const key = { consumerKey: 'ck_demo', consumerSecret: 'demo' }
  for (const url of ['http://localhost', 'https://shop.test/']) {
    const found = findMistakeOfKey({ url, ...key })
    await (mistake ? expect(found).resolves.toContain(mistake) : expect(found).resolves.toBeUndefined())
  }
})

test('a key is not to blame where the shop has another name for its address', async () => {
  vi.stubGlobal('fetch', async (address: string) =>
    address.endsWith('_fields=home') ? Response.json({ home: 'http://127.0.0.1' }) : answer(401)(),
  )
  const key = { url: 'http://localhost', consumerKey: 'ck_demo', consumerSecret: 'demo' }
  await expect(findMistakeOfKey(key)).resolves.toContain('answers at http://127.0.0.1:')
})

test('where strangers may not ask the API, the pages tell the address', async () => {
  vi.stubGlobal('fetch', async (address: string, init: RequestInit) => {
    if (address === 'https://shop.test') return sendOn()
    return address.endsWith('_fields=home') ? answer(401)() : shop.fetch(new Request(address, init))
  })
  const key = { url: 'https://shop.test', consumerKey: 'ck_demo', consumerSecret: 'demo' }
  await expect(findMistakeOfKey(key)).resolves.toContain('answers at https://www.shop.test:')
})

test.each([
  ['https://www.shop.test', 'answers at https://www.shop.test:'],
  // A proxy brings the "https".
  ['http://www.shop.test', 'answers at https://www.shop.test:'],
  ['http://shop.test', undefined],
  ['https://website.test', undefined],
  ['', undefined],
])('what the build says where WordPress calls itself "%s"', async (home, mistake) => {
  vi.stubGlobal('fetch', async (address: string, init: RequestInit) =>
    address.endsWith('_fields=home') ? Response.json({ home }) : shop.fetch(new Request(address, init)),
  )
  const found = await findMistakeOfKey({
    url: 'https://shop.test',
    consumerKey: 'ck_demo',
    consumerSecret: 'demo',
  })
  if (mistake) expect(found).toContain(mistake)
  else expect(found).toBeUndefined()
})

test.each([
  ['is down', 'https://shop.test', answer(503), '503'],
  ['has a firewall', 'https://shop.test', async () => new Response('Who are you?', { status: 403 }), '403'],
  ['has no address', '', answer(200), 'VITE_SHOP_URL is empty'],
])('a shop that %s says nothing of its key', async (_, url, fetch, reason) => {
  vi.stubGlobal('fetch', fetch)
  await expect(findMistakeOfKey({ url, consumerKey: '', consumerSecret: '' })).rejects.toThrow(reason)
})
