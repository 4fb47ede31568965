import { afterEach, expect, test, vi } from 'vitest'
import { createDemoShop } from '../demo-shop/createDemoShop'
import { findMistakeOfKey } from './shopKey'

afterEach(() => vi.unstubAllGlobals())

const shop = createDemoShop()
const answer = (status: number) => async () => Response.json({}, { status })
const open = (part: string) => (address: string) =>
  answer(/products\?/.test(address) || address.includes(part) ? 200 : 403)()

test.each<[string, (address: string, init: RequestInit) => Promise<Response>, string | undefined]>([
  ['reads the catalogue alone', (address, init) => shop.fetch(new Request(address, init)), undefined],
  ['is unknown', answer(401), 'refuses VITE_CONSUMER_KEY'],
  ['opens the gateways', open('payment_gateways'), 'reads the secrets of your payment gateways,'],
  ['opens the orders', open('/orders'), 'reads all orders,'],
  ['may write', open('batch'), 'changes your products,'],
])('what the build says of a key that %s', async (_, fetch, mistake) => {
  vi.stubGlobal('fetch', fetch)
  const key = { consumerKey: 'ck_demo', consumerSecret: 'demo' }
  for (const url of ['http://localhost', 'https://shop.test/']) {
    const found = findMistakeOfKey({ url, ...key })
    await (mistake ? expect(found).resolves.toContain(mistake) : expect(found).resolves.toBeUndefined())
  }
})

test('a shop that is down says nothing of its key', async () => {
  vi.stubGlobal('fetch', answer(503))
  await expect(
    findMistakeOfKey({ url: 'https://shop.test', consumerKey: '', consumerSecret: '' }),
  ).rejects.toThrow('503')
})
