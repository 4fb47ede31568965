import type { Order } from '@/entities/Order'
import { mayStillBePaid, type OrderAttempt } from './orderAttempt'

/** What the shop or a gateway has said about an attempt. */
export type Answer =
  /** The shop has the order. */
  | { readonly says: 'ordered'; readonly order: Order }
  /** The shop has no order, and isn't working on one. */
  | { readonly says: 'not ordered'; readonly reason?: unknown }
  /** The shop doesn't want the order, or the gateway the payment. */
  | { readonly says: 'refused'; readonly reason: unknown }
  /** The money has come. */
  | { readonly says: 'paid'; readonly reference: string }
  /** None has come, and none will. */
  | { readonly says: 'not paid' }
  /** Nobody could tell for so long that the shopper may go on. */
  | { readonly says: 'unknown' }

type State = OrderAttempt['state']
type Row = Partial<Record<Answer['says'], State | 'over'>>

/** What becomes of an attempt. An answer that isn't here leaves it as it is. */
const table: Readonly<Record<OrderAttempt['way'], Partial<Record<State, Row>>>> = {
  cash: {
    sent: { ordered: 'over', refused: 'over', 'not ordered': 'over' },
  },
  gateway: {
    paying: { paid: 'paid', 'not paid': 'over', refused: 'over' },
    sent: { ordered: 'over', refused: 'paid', 'not ordered': 'paid' },
    replaced: { 'not paid': 'over' },
  },
  website: {
    paying: { ordered: 'over', refused: 'over' },
    sent: { ordered: 'over', 'not ordered': 'paying' },
  },
}

/**
 * The attempt as it stands after an answer. Once it is over, the one that it had taken the place of is still to be
 * settled.
 */
export function nextAttempt(attempt: OrderAttempt, answer: Answer): OrderAttempt | undefined {
  const state = table[attempt.way][attempt.state]?.[answer.says] ?? attempt.state
  const isPageOver = attempt.way === 'website' && state === 'paying' && !mayStillBePaid(attempt)
  if (state === 'over' || isPageOver) return attempt.before
  const order = answer.says === 'paid' ? { transaction_id: answer.reference } : {}
  return { ...attempt, state, order: { ...attempt.order, ...order } }
}
