import 'fake-indexeddb/auto'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { pause } from '../tools/pause'

const kept = new Map<string, string>()
const write = vi.fn((name: string, text: string) => void kept.set(name, text))
vi.mock('@capacitor/preferences', () => ({
  Preferences: {
    async get({ key }: { key: string }) {
      if (kept.get(key) === 'locked') throw new Error('no key')
      return { value: kept.get(key) ?? null }
    },
    set: async ({ key, value }: { key: string; value: string }) => write(key, value),
    remove: async ({ key }: { key: string }) => void kept.delete(key),
  },
}))

const keyChain = new Map<string, string>()
vi.mock('@aparajita/capacitor-secure-storage', () => ({
  SecureStorage: {
    getItem: async (name: string) => keyChain.get(name) ?? null,
    setItem: async (name: string, text: string) => void keyChain.set(name, text),
    clear: async () => keyChain.clear(),
    // A plugin of the phone throws for what it doesn't have, and promises ask for this.
    // oxlint-disable-next-line unicorn/no-thenable
    get then(): never {
      throw new Error('not implemented')
    },
  },
}))

type Where = 'browser' | 'device'

/** The store as one more window of the app has it. */
async function openWindow(where: Where = 'browser') {
  vi.resetModules()
  const { platform } = await import('../platform')
  platform.isDevice = where === 'device'
  return (await import('./index')).openStorage('vendelo')
}

const add = (line: string) => (lines: unknown) => [...((lines as string[] | undefined) ?? []), line]

function fail(): never {
  throw new DOMException('', 'InvalidStateError')
}

beforeEach(async () => {
  kept.clear()
  await (await openWindow()).remove('cart')
})

afterEach(() => {
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
})

test('changes made at once are all kept, in one window and over two', async () => {
  const [one, other] = [await openWindow(), await openWindow()]
  const changes = Array.from({ length: 20 }, (_, i) => (i % 3 ? one : other).update('cart', add(`line ${i}`)))
  expect(await one.get('cart')).toHaveLength(20)
  await Promise.all(changes)
  await other.remove('cart')
  expect(await one.get('cart')).toBeUndefined()
})

test.each<Where>(['browser', 'device'])(
  'in a %s, a change that fails leaves the item as it was',
  async (where) => {
    const items = await openWindow(where)
    await items.set('cart', ['shoe'])
    const failing = items.update('cart', fail)
    const next = items.update('cart', add('hat'))
    await Promise.all([failing, next])
    expect(await items.get('cart')).toEqual(['shoe', 'hat'])
    expect(kept.size).toBe(where === 'device' ? 1 : 0)
  },
)

test.each<Where>(['browser', 'device'])(
  'a full %s keeps what it had no room for with the next change',
  async (where) => {
    const items = await openWindow(where)
    const put = where === 'device' ? write : vi.spyOn(IDBObjectStore.prototype, 'put')
    put.mockImplementationOnce(fail)
    await items.set('cart', ['shoe'])
    expect(await items.get('cart')).toEqual(['shoe'])
    await items.update('cart', add('hat'))
    expect(await (await openWindow(where)).get('cart')).toEqual(['shoe', 'hat'])
  },
)

test('a full browser keeps nothing old over what another window has written since', async () => {
  const [one, other] = [await openWindow(), await openWindow()]
  await one.set('cart', ['shoe'])
  vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementationOnce(fail)
  await one.set('cart', ['shoe', 'hat'])
  await other.update('cart', add('coat'))
  expect(await one.get('cart')).toEqual(['shoe', 'coat'])
  await one.update('cart', add('belt'))
  expect(await other.get('cart')).toEqual(['shoe', 'coat', 'belt'])
})

test('what the device can no longer read makes room for the next write', async () => {
  const items = await openWindow('device')
  kept.set('vendelo/cart', 'locked')
  expect(await items.get('cart')).toBeUndefined()
  await items.set('cart', ['shoe'])
  expect(kept.get('vendelo/cart')).toBe('["shoe"]')
})

test('the sign-in lasts from start to start, and not from one installation to the next', async () => {
  keyChain.set('vendelo/userInfo', '"last shopper"')
  const first = await openWindow('device')
  expect(await first.get('userInfo')).toBeUndefined()
  await first.set('userInfo', 'shopper')
  expect(await (await openWindow('device')).get('userInfo')).toBe('shopper')
})

test('what a browser has cut off can be read again, and is not taken for absent until then', async () => {
  const items = await openWindow()
  await items.set('cart', ['shoe'])
  const begin = vi.spyOn(IDBDatabase.prototype, 'transaction').mockImplementation(fail)
  await expect(items.read('cart')).rejects.toThrow()
  begin.mockRestore()
  vi.spyOn(IDBDatabase.prototype, 'transaction').mockImplementationOnce(fail)
  expect(await items.read('cart')).toEqual(['shoe'])
})

/** The next windows are pages of one tab, which can be left and shown again. */
function openTab() {
  const items = new Map<string, string>()
  vi.stubGlobal('sessionStorage', {
    getItem: (name: string) => items.get(name) ?? null,
    setItem: (name: string, text: string) => items.set(name, text),
    removeItem: (name: string) => items.delete(name),
  })
  return async () => {
    const page = new EventTarget()
    vi.stubGlobal('window', page)
    vi.stubGlobal('addEventListener', page.addEventListener.bind(page))
    const happen = (type: string) => page.dispatchEvent(Object.assign(new Event(type), { persisted: true }))
    return { ...(await openWindow()), leave: () => happen('pagehide'), show: () => happen('pageshow') }
  }
}

/** The next transaction stands still, as in a page that Safari has frozen, and all others wait for it. */
function freezeTransaction() {
  const { get } = IDBObjectStore.prototype
  vi.spyOn(IDBObjectStore.prototype, 'get').mockImplementationOnce(function (this: IDBObjectStore) {
    const goOn = () => (get.call(this, '').onsuccess = goOn)
    goOn()
    return {} as IDBRequest
  })
}

test('a window hears of what another one has changed, and looks when the browser shows it again', async () => {
  const [one, other] = [await openTab()(), await openTab()()]
  const heard = new Promise<void>((resolve) => one.watch('cart', resolve))
  await other.set('cart', ['shoe'])
  await heard
  expect(await one.get('cart')).toEqual(['shoe'])
  const shown = new Promise<void>((resolve) => one.watch('cart', resolve))
  one.show()
  await shown
})

test('a page that is left holds up no other, and what it was changing counts once', async () => {
  const openPage = openTab()
  const left = await openPage()
  await left.set('cart', ['shoe'])
  freezeTransaction()
  void left.update('cart', add('hat'))
  await pause(20)
  left.leave()
  const next = await openPage()
  expect(await next.get('cart')).toEqual(['shoe', 'hat'])
  await next.update('cart', add('belt'))
  next.leave()
  left.show()
  expect(await left.get('cart')).toEqual(['shoe', 'hat', 'belt'])
  expect(await (await openWindow()).get('cart')).toEqual(['shoe', 'hat', 'belt'])
})

test('what was changed before the database has opened is kept once the page shows again', async () => {
  const page = await openTab()()
  const changed = page.update('cart', add('hat'))
  page.leave()
  page.show()
  await changed
  expect(await page.get('cart')).toEqual(['hat'])
})

test('who signed in as the page was left, and out on the next one, stays signed out in a copy of the tab', async () => {
  const openPage = openTab()
  const left = await openPage()
  await left.remove('userInfo')
  void left.set('userInfo', 'shopper')
  left.leave()
  const next = await openPage()
  expect(await next.get('userInfo')).toBe('shopper')
  await next.remove('userInfo')
  expect(await (await openPage()).get('userInfo')).toBeUndefined()
})

test.each([
  ['refuses', () => vi.spyOn(IDBDatabase.prototype, 'transaction').mockImplementation(fail)],
  [
    'has no room for',
    () =>
      vi.spyOn(IDBTransaction.prototype, 'commit').mockImplementation(function (this: IDBTransaction) {
        this.abort()
      }),
  ],
])('a sign-in that the database %s lasts until the sign-out', async (_, refuse) => {
  const openPage = openTab()
  const page = await openPage()
  await page.remove('userInfo')
  const refusal = refuse()
  await page.set('userInfo', 'shopper')
  refusal.mockRestore()
  expect(await page.get('userInfo')).toBe('shopper')
  await page.remove('userInfo')
  page.leave()
  expect(await (await openPage()).get('userInfo')).toBeUndefined()
})

test('of two quick changes both are kept when the page is left as the first is being written', async () => {
  const openPage = openTab()
  const left = await openPage()
  await left.set('cart', ['shoe'])
  const { commit } = IDBTransaction.prototype
  vi.spyOn(IDBTransaction.prototype, 'commit').mockImplementationOnce(function (this: IDBTransaction) {
    commit.call(this)
    queueMicrotask(left.leave)
  })
  void left.update('cart', add('hat'))
  void left.update('cart', add('belt'))
  await pause(20)
  expect(await (await openPage()).get('cart')).toEqual(['shoe', 'hat', 'belt'])
})

test('what a page was reading when it was left is read when it shows again', async () => {
  const page = await openTab()()
  await page.set('cart', ['shoe'])
  freezeTransaction()
  const cart = page.read('cart')
  await pause(20)
  page.leave()
  expect(await cart).toEqual(['shoe'])
})

test('a silent database holds up nobody for long, and nothing that it keeps is lost', async () => {
  const [frozen, page] = [await openTab()(), await openTab()()]
  await page.set('cart', ['shoe'])
  freezeTransaction()
  void frozen.update('cart', (cart) => cart)
  await pause(20)
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const changed = page.update('cart', add('hat'))
  const cart = page.get('cart')
  const attempts = expect(page.read('attempts')).rejects.toThrow()
  await vi.advanceTimersByTimeAsync(5000)
  expect(await cart).toBeUndefined()
  await Promise.all([changed, attempts])
  vi.useRealTimers()
  const shown = new Promise<void>((resolve) => page.watch('cart', resolve))
  frozen.leave()
  await shown
  expect(await page.get('cart')).toEqual(['shoe', 'hat'])
})
