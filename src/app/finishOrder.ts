import { reaction, when } from 'mobx'
import { paymentReturnItem } from '@/common/config'
import { confirmedOrder } from '@/common/confirmedOrder'
import { persist } from '@/common/tools/persist'
import type { Models } from '@/models/Models'
import { MainTabControlDelegate, VendeloNavigate } from '@/routes'
import { newsOf, orderAttempts } from '@/screens/checkout/order/orderAttempt'
import { isOrdering } from '@/screens/checkout/order/orderLock'

const TELL_DELAY = 1000

/**
 * Finishes an order whose shopper has paid, or whose answer got lost: after a restart of the app, after a sign-in, and
 * whenever money has come in without an order, or may have. It tries until the shop or the payment server has answered.
 */
export function finishOrder(models: Models): void {
  // Without locks, as over plain http, this could end a payment that runs in another window.
  if (!navigator.locks) return
  let work: Promise<void> | undefined
  const start = () => {
    work ??= persist(() => finish(models)).finally(() => (work = undefined))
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

/** Rejects while there is something left to ask for. */
async function finish(models: Models): Promise<void> {
  const { cart, payment, user } = models
  let telling: ReturnType<typeof setTimeout> | undefined
  try {
    await user.ready
    const attempts = await orderAttempts.load(user.owner?.id ?? '')
    const news = newsOf(attempts)
    // The answer can take minutes. What is unknown may be under way in another window, or known in a moment.
    if (news?.state !== 'unknown') payment.tell(news)
    if (attempts.length === 0) return
    if (news?.state === 'unknown' && !(await isOrdering()))
      telling = setTimeout(() => payment.tell(news), TELL_DELAY)
    const { OrderPlacement } = await import('@/screens/checkout/order/OrderPlacement')
    await cart.ready
    const order = await new OrderPlacement(models).resume()
    if (order) {
      // If the code of the confirmation gets lost, "Refresh" loads the page anew.
      confirmedOrder.keep(order.toOrderJson())
      void VendeloNavigate.pushNamed('/order-received', { order })
    } else if (isUnsettled(models)) throw new Error('an order or a payment is open')
  } catch (error) {
    // Then only its shopper can go on.
    if (payment.news?.state !== 'paid' || user.loggedIn) throw error
  } finally {
    clearTimeout(telling)
  }
}
