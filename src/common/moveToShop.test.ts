import { afterEach, expect, test, vi } from 'vitest'
import { withSettings } from './config/withSettings'
import { moveToShop } from './moveToShop'

afterEach(() => vi.unstubAllGlobals())

/** Where the page goes on that opens at this address. */
async function nextAddress(address: string): Promise<URL | undefined> {
  let next: URL | undefined
  const replace = (address: string) => void (next = new URL(address))
  vi.stubGlobal('location', Object.assign(new URL(address), { replace }))
  const isLeaving = await withSettings({ serverSettings: { url: 'https://shop.test/' } }, moveToShop)
  expect(isLeaving).toBe(next !== undefined)
  return next
}

test.each([
  ['https://www.shop.test/app/products?order=cheapest', 'https://shop.test/app/products?order=cheapest'],
  ['http://shop.test/app/', 'https://shop.test/app/'],
  ['https://shop.test/app/', undefined],
  // The owner's computer.
  ['http://localhost:4173/', undefined],
])('%s goes on at %s', async (address, own) => {
  const next = await nextAddress(address)
  expect(next && next.origin + next.pathname + next.search).toBe(own)
  // The browser keeps what follows "#" where the server sends people back: they don't go round and round.
  if (next) expect(await nextAddress(address + next.hash)).toBeUndefined()
})
