import { isRefusal, ShopError } from '@/common/http/ShopError'
import { within } from '@/common/http/within'
import { HOUR, MINUTE } from '@/common/tools/milliseconds'
import { pause } from '@/common/tools/pause'
import { S } from '@/messages/S'
import type { Order } from '@/entities/Order'
import { Services } from '@/services/Services'
import type { UserModel } from '@/models/UserModel'
import { totalChanged } from '@/widgets/payment/bill'
import { closePayment, returnPayment } from '@/widgets/payment/paymentServer'
import { isOrderOf, paymentOf, WORK_LIMIT, type OrderAttempt } from './orderAttempt'
import { isGivenUp, LOOKUP_TIMEOUT, unlessGivenUp } from './orderLock'
import type { Answer } from './orderStates'

/** After this timeout the answer to a new order counts as lost. */
const ORDER_TIMEOUT = MINUTE
const LIST_TIMEOUT = 20_000
/** The payment server goes on by itself, and is asked again. */
const RETURN_TIMEOUT = 5000
const LOOKUP_INTERVAL = 1500
/** The same for the order of a page that was left, which there hardly is. */
const LEFT_TIMEOUT = 5000
/** This long after a lost answer the shopper can order again, even if the server is still broken. */
const UNKNOWN_LIMIT = HOUR

/** Sends the order of an attempt, which has been kept as sent. */
export async function sendOrder(attempt: OrderAttempt, user: UserModel): Promise<Answer> {
  try {
    const creation = Services.createOrder({ order: attempt.order, user })
    const order = await unlessGivenUp(within(ORDER_TIMEOUT, creation))
    return { says: 'ordered', order }
  } catch (reason) {
    if (isRefusal(reason)) {
      // Then it isn't the order that the shop refuses.
      await user.refresh()
      if (attempt.customer && !user.loggedIn) return { says: 'not ordered', reason: signInFirst(attempt) }
    }
    // Without a reason of its own the shop may have failed after it created the order.
    if (isRefusal(reason) && reason.code !== undefined)
      return { says: 'refused', reason: reason.code === 'payment_too_small' ? totalChanged() : reason }
    const isDone = isRefusal(reason) || (reason instanceof ShopError && reason.code !== undefined)
    const answer = await findOrder(attempt, user, isDone ? 0 : undefined)
    return answer.says === 'ordered' ? answer : { says: 'not ordered', reason }
  }
}

/** The shop has to know who orders, also if the sign-in has ended since. */
export const signInFirst = (attempt: OrderAttempt) =>
  new ShopError('refused', paymentOf(attempt) === undefined ? S.signedOutByShop : S.paidSignIn)

/** Looks for the order for as long as the shop may be working on it. Rejects when nobody can tell yet. */
export async function findOrder(
  attempt: OrderAttempt,
  user: UserModel,
  workEnd = attempt.state === 'sent' ? attempt.since + WORK_LIMIT : 0,
): Promise<Answer> {
  const start = Date.now()
  for (;;) {
    const isOver = Date.now() > workEnd
    // One failure says nothing: the shop may answer the next question.
    const isLate = Date.now() > start + LOOKUP_TIMEOUT
    try {
      const orders = await unlessGivenUp(loadOrders(attempt, user))
      const order = orders.find((one) => isOrderOf(attempt, one))
      if (order) return { says: 'ordered', order }
      if (isOver) return { says: 'not ordered' }
    } catch (error) {
      const isBroken = !(error instanceof ShopError && error.kind === 'offline')
      const isOld = Date.now() > attempt.since + UNKNOWN_LIMIT
      if (attempt.state !== 'sent' && Date.now() > start + LEFT_TIMEOUT) return { says: 'unknown' }
      if (attempt.state === 'sent' && isBroken && isOld && isLate) return { says: 'not ordered' }
    }
    if (isLate || (await isGivenUp())) throw new ShopError('offline', S.orderUncertain)
    await pause(LOOKUP_INTERVAL)
  }
}

/** Those of whoever made the attempt, who may have signed in or out since. */
export function loadOrders({ customer, id }: OrderAttempt, user: UserModel): Promise<Order[]> {
  const orders = customer
    ? Services.getMyOrders({ userModel: user, page: 1 })
    : Services.getGuestOrders({ attemptId: id })
  return within(LIST_TIMEOUT, orders)
}

/**
 * The shopper is done with a payment, or the app was closed over it. Only the payment server knows whether money has come;
 * from then on none comes any more. Rejects when it can't tell yet.
 */
export async function askForMoney({ id, since }: OrderAttempt): Promise<Answer> {
  const end = Date.now() + LOOKUP_TIMEOUT
  for (;;) {
    try {
      const payment = await unlessGivenUp(within(LIST_TIMEOUT, closePayment(id)))
      return payment ? { says: 'paid', ...payment } : { says: 'not paid' }
    } catch {
      const isLate = Date.now() > end
      if (isLate && Date.now() > since + UNKNOWN_LIMIT) return { says: 'unknown' }
      if (isLate || (await isGivenUp())) throw new ShopError('offline', S.orderUncertain)
      await pause(LOOKUP_INTERVAL)
    }
  }
}

/** Has the payment server send back what was paid, now or later. The shopper needn't wait for that. */
export async function returnMoney(attempt: OrderAttempt): Promise<Answer> {
  try {
    const reference = (await within(RETURN_TIMEOUT, returnPayment(attempt.id))) ?? paymentOf(attempt)
    return reference === undefined ? { says: 'not paid' } : { says: 'returned', reference }
  } catch (error) {
    return { says: isRefusal(error) && error.code === 'payment_used' ? 'used' : 'unknown' }
  }
}
