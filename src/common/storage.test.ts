import { beforeEach, expect, test, vi } from 'vitest'

let texts: Map<string, string>

beforeEach(() => {
  texts = new Map()
  vi.stubGlobal('localStorage', {
    getItem: (name: string) => texts.get(name) ?? null,
    setItem: (name: string, text: string) => void texts.set(name, text),
    removeItem: (name: string) => void texts.delete(name),
  })
  let last = Promise.resolve<unknown>(undefined)
  vi.stubGlobal('navigator', {
    locks: { request: (_name: string, run: () => Promise<unknown>) => (last = last.then(run, run)) },
  })
})

/** The store as one more window of the app has it. */
async function openWindow() {
  vi.resetModules()
  return (await import('./storage')).store('vendelo')
}

const add = (line: string) => (lines: unknown) => [...((lines as string[] | undefined) ?? []), line]

test('changes made at once are all kept, in one window and over two', async () => {
  const [one, other] = [await openWindow(), await openWindow()]
  void one.update('cart', add('shoe'))
  void other.update('cart', add('hat'))
  void one.update('cart', add('bag'))
  expect(await one.get('cart')).toEqual(['shoe', 'hat', 'bag'])
  await other.remove('cart')
  expect([await one.get('cart'), texts.size]).toEqual([undefined, 0])
})

test('a change that fails leaves the item as it was and lets the next one through', async () => {
  const store = await openWindow()
  await store.set('cart', ['shoe'])
  const failing = store.update('cart', () => {
    throw new Error('no such line')
  })
  const next = store.update('cart', add('hat'))
  await expect(failing).rejects.toThrow('no such line')
  await next
  expect(await store.get('cart')).toEqual(['shoe', 'hat'])
})

test('a stored text that cannot be read counts as nothing and is replaced', async () => {
  const store = await openWindow()
  texts.set('vendelo/cart', '["shoe"')
  expect(await store.get('cart')).toBeUndefined()
  await store.update('cart', add('hat'))
  expect(texts.get('vendelo/cart')).toBe('["hat"]')
})

test('what the browser refuses to keep lives as long as the window', async () => {
  const store = await openWindow()
  await store.set('cart', ['shoe'])
  vi.stubGlobal('localStorage', undefined)
  await store.update('cart', add('hat'))
  expect(await store.get('cart')).toEqual(['hat'])
})
