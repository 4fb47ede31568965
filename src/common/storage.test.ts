import 'fake-indexeddb/auto'
import { beforeEach, expect, test, vi } from 'vitest'

const kept = new Map<string, string>()
vi.mock('@capacitor/preferences', () => ({
  Preferences: {
    async get({ key }: { key: string }) {
      if (kept.get(key) === 'locked') throw new Error('no key')
      return { value: kept.get(key) ?? null }
    },
    set: async ({ key, value }: { key: string; value: string }) => void kept.set(key, value),
    remove: async ({ key }: { key: string }) => void kept.delete(key),
  },
}))

/** The store as one more window of the app has it. */
async function openWindow() {
  vi.resetModules()
  return (await import('./storage')).store('vendelo')
}

const add = (line: string) => (lines: unknown) => [...((lines as string[] | undefined) ?? []), line]

beforeEach(async () => (await openWindow()).remove('cart'))

test('changes made at once are all kept, in one window and over two', async () => {
  const [one, other] = [await openWindow(), await openWindow()]
  const changes = Array.from({ length: 20 }, (_, i) => (i % 3 ? one : other).update('cart', add(`line ${i}`)))
  expect(await one.get('cart')).toHaveLength(20)
  await Promise.all(changes)
  await other.remove('cart')
  expect(await one.get('cart')).toBeUndefined()
})

test.each(['browser', 'device'])('in a %s, a change that fails leaves the item as it was', async (where) => {
  const items = await openWindow()
  const { platform } = await import('./platform')
  platform.isDevice = where === 'device'
  await items.set('cart', ['shoe'])
  const failing = items.update('cart', () => {
    throw new Error('no such line')
  })
  const next = items.update('cart', add('hat'))
  await Promise.all([failing, next])
  expect(await items.get('cart')).toEqual(['shoe', 'hat'])
  expect(kept.size).toBe(where === 'device' ? 1 : 0)
})

test('what the device can no longer read makes room for the next write', async () => {
  const items = await openWindow()
  const { platform } = await import('./platform')
  platform.isDevice = true
  kept.set('vendelo/cart', 'locked')
  expect(await items.get('cart')).toBeUndefined()
  await items.set('cart', ['shoe'])
  expect(kept.get('vendelo/cart')).toBe('["shoe"]')
})

test('a window hears of what another one has changed', async () => {
  vi.stubGlobal('window', globalThis)
  const [one, other] = [await openWindow(), await openWindow()]
  const heard = new Promise<void>((resolve) => one.watch('cart', resolve))
  await other.set('cart', ['shoe'])
  await heard
  expect(await one.get('cart')).toEqual(['shoe'])
})
