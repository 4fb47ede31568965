import { when } from 'mobx'
import { AsyncLocalStorage } from 'node:async_hooks'
import { vi } from 'vitest'
import { serverSettings } from '@/common/config'
import { openStorage } from '@/common/storage'
import { browserItems } from '@/common/storage/browserItems'
import type { Order } from '@/entities/Order'
import { Services } from '@/services/Services'
import { setAppConfig } from '@/services/setAppConfig'
import { createModels } from '@/models/Models'
import { createDemoShop } from '@/../demo-shop/createDemoShop.ts'
import { small } from '@/../demo-shop/server/testShop.ts'
import { CheckoutModel } from '../CheckoutModel'
import { OrderPlacement } from './OrderPlacement'

/** A method of the shop, or a guest, who pays on its website. */
export type Way = 'cod' | 'stripe' | 'paypal' | 'tap' | 'razorpay' | 'bacs' | 'guest'

/** The shop of the test that runs. */
export let shop: ReturnType<typeof createDemoShop>
let windows: Window[] = []

export const here = new AsyncLocalStorage<Window>()
export const never = new Promise<never>(() => {})

/** The app in one window. Once that is closed nothing goes on in it, while the shop works on. */
export class Window {
  readonly models = here.run(this, createModels)
  readonly close: () => void
  readonly closed: Promise<void>
  isClosed = false
  /** What takes the locks that this window holds or waits for, as Safari does when the page is left. */
  readonly lockEnds = new Set<() => void>()
  #way: Way
  checkout: CheckoutModel | undefined

  constructor(way: Way) {
    this.#way = way
    let close = () => {}
    this.closed = new Promise((resolve) => (close = resolve))
    this.close = () => {
      this.isClosed = true
      close()
    }
    windows.push(this)
  }

  get hasCart(): boolean {
    return this.models.cart.lines.length > 0
  }

  /** Goes through the checkout up to the button that orders. Answers the last order when that has turned up. */
  open(): Promise<Order | undefined> {
    return here.run(this, async () => {
      const { user, cart } = this.models
      await Promise.all([user.ready, cart.ready])
      if (this.#way === 'guest' || !this.hasCart) return undefined
      const checkout = new CheckoutModel(this.models)
      this.checkout = checkout
      checkout.follow()
      const last = await checkout.start()
      if (last) return last
      const { payment } = checkout.quote
      const isReady = () => !this.hasCart || (payment.chosen !== undefined && checkout.quote.isTotalKnown)
      // Perhaps the shop doesn't say, or signs the shopper out.
      await when(isReady, { timeout: 60_000 }).catch(() => {})
      payment.pick(this.#way)
      checkout.goTo('payment')
      return undefined
    })
  }

  /** The shopper looks at another site, and comes back. */
  leaveAndReturn(): void {
    for (const end of this.lockEnds) end()
  }

  /** Picks another way to pay. */
  choose(method: Way): void {
    this.checkout?.quote.payment.pick(method)
  }

  /** The shopper taps the button that orders; answers the order, or what the shopper reads. */
  tap(): Promise<Order | string | undefined> {
    return here.run(this, async () => {
      if (!this.checkout)
        return new OrderPlacement(this.models).placeOnWebsite().catch(({ message }) => message)
      const order = await this.checkout.place()
      const { error } = this.checkout
      return order ?? (error instanceof Error ? error.message : undefined)
    })
  }

  /** Taps until there is nothing left to order. */
  async insist(): Promise<void> {
    for (let taps = 0; this.hasCart && taps < 12; taps++) await this.tap()
  }
}

/** Web locks as browsers have them: one holder of each at a time, and none in a closed window. */
function createLocks() {
  const turns = new Map<string, Promise<unknown>>()
  const held = new Set<{ name: string }>()
  const request = async (name: string, options: LockOptions, work: () => Promise<unknown>) => {
    const before = turns.get(name)
    const { closed = never } = here.getStore() ?? {}
    const aborted = new Promise((_, reject) =>
      options.signal?.addEventListener('abort', () => reject(options.signal?.reason as Error)),
    )
    const taken = new Promise<never>((_, reject) =>
      here.getStore()?.lockEnds.add(() => reject(new DOMException('', 'AbortError'))),
    )
    const lock = { name }
    const answer = Promise.race([before, aborted, taken]).then(() => {
      held.add(lock)
      return Promise.race([work(), taken])
    })
    const end = Promise.race([answer.catch(() => {}), closed]).then(() => held.delete(lock))
    turns.set(name, Promise.all([before, end]))
    return answer
  }
  return { request, query: async () => ({ held: [...held] }) }
}

/** Runs without waiting: what anybody waits for comes at once. */
export async function settle<T>(work: Promise<T>): Promise<T> {
  let isDone = false
  const outcome = work.finally(() => (isDone = true))
  outcome.catch(() => {})
  while (!isDone) await vi.advanceTimersByTimeAsync(500)
  return outcome
}

export async function openWindow(way: Way): Promise<Window> {
  const window = new Window(way)
  await window.open()
  return window
}

/** One product in the cart of a shopper who is about to order it. */
export async function arrive(way: Way): Promise<Window> {
  const { models } = new Window(way)
  if (way !== 'guest') await models.user.login({ username: 'ann', password: 'secret' })
  models.cart.addProductToCart({ product: await Services.getProduct('10') })
  return openWindow(way)
}

/** What was ordered with the app. */
export const orders = () => [...shop.memory.orders.values()].filter(({ metaData }) => metaData.length > 0)

/** An empty shop, on a clock that nobody waits for. */
export async function openTestShop(): Promise<void> {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] })
  shop = createDemoShop({ catalogue: small })
  windows = []
  vi.stubGlobal('navigator', { locks: createLocks() })
  vi.stubGlobal('fetch', async (address: string, init?: RequestInit): Promise<Response> => {
    const window = here.getStore()
    if (window?.isClosed) return never
    const reply = await shop.fetch(new Request(address, init))
    if (window?.isClosed) return never
    const next = reply.headers.get('Location')
    return next ? fetch(new URL(next, address).href) : Object.defineProperty(reply, 'url', { value: address })
  })
  // Nor does a closed window write anything, once it has waited in vain.
  const { update } = browserItems
  vi.spyOn(browserItems, 'update').mockImplementation((name, change) =>
    here.getStore()?.isClosed ? never : update(name, change),
  )
  setAppConfig(serverSettings)
  for (const [name, item] of [
    ['vendelo', 'cart'],
    ['vendelo', 'userInfo'],
    ['checkout', 'orderAttempts'],
  ] as const)
    await openStorage(name).remove(item)
}

export function closeTestShop(): void {
  vi.restoreAllMocks()
  for (const window of windows) window.close()
  vi.useRealTimers()
  vi.unstubAllGlobals()
}
