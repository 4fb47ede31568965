import { reaction, when } from 'mobx'
import { paymentReturnItem } from '@/common/config'
import { printLog } from '@/common/log'
import { MINUTE } from '@/common/tools/milliseconds'
import { pauseOrOnline } from '@/common/tools/pause'
import type { Models } from '@/models/Models'
import { MainTabControlDelegate, VendeloNavigate } from '@/routes'

const FIRST_WAIT = 5000
const TELL_DELAY = 1000
/** The payment server answers nobody who asks it without end. */
const LONGEST_WAIT = 10 * MINUTE

/**
 * Finishes an order whose shopper has paid, or whose answer got lost: after a restart of the app, after a sign-in, and
 * whenever money has come in without an order, or may have. It tries until the shop or the payment server has answered.
 */
export function finishOrder(models: Models): void {
  // Without locks, as over plain http, this could end a payment that runs in another window.
  if (!navigator.locks) return
  let work: Promise<void> | undefined
  const start = () => {
    work ??= finish(models)
      .catch((error) => printLog(`[order] not finished: ${String(error)}`))
      .finally(() => (work = undefined))
  }
  when(
    () => MainTabControlDelegate.current !== undefined,
    () => {
      start()
      // Each shopper on the device has payments of their own.
      reaction(
        () => models.user.user?.id,
        (id) => id !== undefined && start(),
      )
    },
  )
  // The window of a gateway outlives a reload of the app. Whoever pays there has to hear what comes of it.
  addEventListener('storage', ({ key, newValue }) => {
    // Whatever is at work may have asked just before.
    if (key === paymentReturnItem && newValue !== null) void Promise.resolve(work).then(start)
  })
  reaction(
    () => isUnsettled(models),
    (isUnsettled) => isUnsettled && start(),
  )
}

/** What only needs to be asked for. An order that is paid for also needs its shopper to be signed in. */
function isUnsettled({ payment, user }: Models): boolean {
  const { state } = payment.news ?? {}
  return state === 'unknown' || state === 'returning' || (state === 'paid' && user.loggedIn)
}

async function finish(models: Models): Promise<void> {
  const { newsOf, orderAttempts } = await import('@/screens/checkout/order/orderAttempt')
  const { cart, payment, user } = models
  await user.ready
  const attempts = await orderAttempts.load(user.owner?.id ?? '')
  if (attempts.length === 0) return
  const news = newsOf(attempts)
  const { isOrdering } = await import('@/screens/checkout/order/orderLock')
  // The answer can take minutes. What is unknown may be under way in another window, or known in a moment.
  const isUnknown = news?.state === 'unknown'
  if (!isUnknown) payment.tell(news)
  const isLeft = isUnknown && !(await isOrdering())
  const telling = isLeft ? setTimeout(() => payment.tell(news), TELL_DELAY) : undefined
  const { OrderPlacement } = await import('@/screens/checkout/order/OrderPlacement')
  await cart.ready
  const placement = new OrderPlacement(models)
  for (let wait = FIRST_WAIT; ; wait = Math.min(wait * 2, LONGEST_WAIT)) {
    let isAnswered = true
    const order = await placement.resume().catch((error) => {
      printLog(`[order] not settled yet: ${String(error)}`)
      isAnswered = false
    })
    clearTimeout(telling)
    if (order) return void VendeloNavigate.pushNamed('/order-received', { order })
    if (isAnswered && !isUnsettled(models)) return
    if (payment.news?.state === 'paid' && !user.loggedIn) return
    await pauseOrOnline(wait)
  }
}
