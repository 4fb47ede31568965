import { ShopError } from '@/common/http/ShopError'
import { pause } from '@/common/tools/pause'
import { S } from '@/messages/S'

/** For as long a shopper waits for an answer. They can then try again. */
export const LOOKUP_TIMEOUT = 20_000

const ORDER = 'order'
const PAYING = 'paying an order'
const GIVING_UP = 'giving up an order'
const WATCH_INTERVAL = 250

/**
 * Runs one at a time over all windows of the app, and `last` before the next one does. Rejects when another one takes too
 * long: at once while the shopper pays there, which can take any time.
 */
export function withLock<Answer>(work: () => Promise<Answer>, last: () => Promise<void>): Promise<Answer> {
  // Over plain http there are no locks.
  if (!globalThis.navigator?.locks) return work().finally(last)
  const waiting = new AbortController()
  const end = Date.now() + LOOKUP_TIMEOUT
  let isWaiting = true
  const watch = async () => {
    while (isWaiting) {
      await pause(WATCH_INTERVAL)
      const text = (await isHeld(PAYING)) ? S.paysElsewhere : Date.now() > end && S.orderUncertain
      if (text && isWaiting) return waiting.abort(new ShopError('offline', text))
    }
  }
  void watch()
  return hold(ORDER, { signal: waiting.signal }, () => {
    isWaiting = false
    return work().finally(last)
  })
}

/** The shopper wants the money back: whoever only looks for the order makes way for `work`. */
export const whileGivingUp = (work: () => Promise<void>) => whileHeld(GIVING_UP, work)

/** The page where the shopper pays is open. */
export const whilePaying = <Answer>(work: () => Promise<Answer>) => whileHeld(PAYING, work)

function whileHeld<Answer>(lock: string, work: () => Promise<Answer>): Promise<Answer> {
  return globalThis.navigator?.locks ? hold(lock, { mode: 'shared' }, work) : work()
}

/**
 * Safari takes the locks of a page that somebody leaves, and may show it again. Its work then goes on, and it asks for the
 * lock once more: other windows have to wait as before.
 */
function hold<Answer>(lock: string, options: LockOptions, work: () => Promise<Answer>): Promise<Answer> {
  return new Promise((resolve, reject) => {
    let isDone: Promise<void> | undefined
    const run = () => (isDone ??= work().then(resolve, reject))
    const ask = async (): Promise<void> => {
      try {
        await navigator.locks.request(lock, options, run)
      } catch (error) {
        if (!(error instanceof DOMException && error.name === 'AbortError')) return reject(error)
        // Timers stand still until the page shows again.
        await pause()
        return ask()
      }
    }
    void ask()
  })
}

export const isGivenUp = () => isHeld(GIVING_UP)

/** Some window orders, pays, or looks for an order. */
export const isOrdering = () => isHeld(ORDER)

async function isHeld(lock: string): Promise<boolean> {
  const { held = [] } = (await globalThis.navigator?.locks?.query()) ?? {}
  return held.some(({ name }) => name === lock)
}

/** The answer of the shop or the payment server, which may never come: rejects as soon as the shopper gives up. */
export function unlessGivenUp<Answer>(answer: Promise<Answer>): Promise<Answer> {
  let isWaiting = true
  const end = () => (isWaiting = false)
  answer.then(end, end)
  const watch = async () => {
    while (isWaiting) {
      if (await isGivenUp()) throw new ShopError('offline', S.orderUncertain)
      await pause(WATCH_INTERVAL)
    }
    return answer
  }
  return Promise.race([answer, watch()])
}
