import { errorText } from '@/common/http/ShopError'
import type { Order } from '@/entities/Order'
import { mayStillBePaid, paymentOf, type OrderAttempt } from './orderAttempt'

/** What the shop or the payment server has said about an attempt. */
export type Answer =
  /** The shop has the order. */
  | { readonly says: 'ordered'; readonly order: Order }
  /** The shop has no order, and isn't working on one. */
  | { readonly says: 'not ordered'; readonly reason?: unknown }
  /** The shop doesn't want the order, or the gateway the payment. */
  | { readonly says: 'refused'; readonly reason?: unknown }
  /** The shopper doesn't want the order any more, or has read that the money goes back. */
  | { readonly says: 'given up' }
  /** The money has come. */
  | { readonly says: 'paid'; readonly reference: string; readonly amount: number }
  /** None has come. */
  | { readonly says: 'not paid' }
  /** The money goes back. */
  | { readonly says: 'returned'; readonly reference: string }
  /** It doesn't, since an order was made with it. */
  | { readonly says: 'used' }
  /** Nobody could tell for so long that the shopper may go on. */
  | { readonly says: 'unknown' }

type State = OrderAttempt['state']
/** `waiting`: stays as it is for a week. A page that was closed can still be paid on, in another window or in the app of a bank. */
type Next = State | 'waiting' | 'over'
type Row = Partial<Record<Answer['says'], Next>>

/** What becomes of an attempt. An answer that isn't here leaves it as it is. */
const table: Readonly<Record<OrderAttempt['way'], Partial<Record<State, Row>>>> = {
  cash: {
    sent: { ordered: 'over', refused: 'over', 'not ordered': 'over' },
  },
  gateway: {
    paying: {
      paid: 'paid',
      'not paid': 'returning',
      refused: 'over',
      'given up': 'returning',
      unknown: 'waiting',
    },
    paid: { 'given up': 'returning' },
    sent: { ordered: 'over', refused: 'returning', 'not ordered': 'paid', 'given up': 'returning' },
    returning: { returned: 'returned', used: 'sent', 'not paid': 'waiting', unknown: 'waiting' },
    returned: { 'given up': 'over' },
  },
  website: {
    paying: { ordered: 'over', refused: 'over', 'not ordered': 'waiting' },
    sent: { ordered: 'over', 'not ordered': 'paying' },
  },
}

/** The attempt as it stands after an answer; nothing once it is over. */
export function nextAttempt(attempt: OrderAttempt, answer: Answer): OrderAttempt | undefined {
  const next = table[attempt.way][attempt.state]?.[answer.says]
  const isOpen = mayStillBePaid(attempt) || paymentOf(attempt) !== undefined
  if (next === undefined || (next === 'waiting' && isOpen)) return attempt
  if (next === 'over' || next === 'waiting') return undefined
  return {
    ...attempt,
    state: next,
    ...('reference' in answer && { order: { ...attempt.order, transaction_id: answer.reference } }),
    ...(answer.says === 'paid' && { charged: answer.amount }),
    ...(answer.says === 'refused' && answer.reason !== undefined && { reason: errorText(answer.reason) }),
  }
}

/**
 * What becomes of the others once there is an order: what still comes in for another payment of the same shopper goes back.
 * The pages that were left are over, whoever has left them, as the cart that they were for has been ordered.
 */
export const afterOrder = (others: readonly OrderAttempt[], { customer }: OrderAttempt): OrderAttempt[] =>
  others
    .filter(({ way }) => way === 'gateway')
    .map((one) => (one.customer === customer ? sendBack(one) : one))

const sendBack = (payment: OrderAttempt): OrderAttempt =>
  payment.state === 'returned' ? payment : { ...payment, state: 'returning' }
