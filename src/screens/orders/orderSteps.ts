import { S } from '@/messages/S'
import type { Order } from '@/entities/Order'

type StatusOrder = 'pending' | 'onHold' | 'failed' | 'processing' | 'completed' | 'cancelled' | 'refunded'

interface OrderStep {
  readonly title: string
  readonly isReached: boolean
  /** When the order was made, and when it came to the step where it is now. */
  readonly date: Date | undefined
}

const titles: Readonly<Record<StatusOrder, () => string>> = {
  pending: () => S.orderStatusPendingPayment,
  onHold: () => S.orderStatusOnHold,
  failed: () => S.orderStatusFailed,
  processing: () => S.orderStatusProcessing,
  completed: () => S.orderStatusCompleted,
  cancelled: () => S.orderStatusCancelled,
  refunded: () => S.orderStatusRefunded,
}

const usual: readonly StatusOrder[] = ['pending', 'onHold', 'processing', 'completed']

/** The way of an order by its status, and the step where it is. Any other status counts as the first step. */
const ways = new Map<string, readonly [way: readonly StatusOrder[], current: StatusOrder]>([
  ['on-hold', [usual, 'onHold']],
  ['processing', [usual, 'processing']],
  ['completed', [usual, 'completed']],
  ['failed', [['pending', 'failed', 'processing', 'completed'], 'failed']],
  ['refunded', [[...usual, 'refunded'], 'refunded']],
  ['cancelled', [['pending', 'failed', 'cancelled'], 'cancelled']],
])

/** The steps that an order takes. */
export function orderSteps({
  status = '',
  createdAt,
  dateModified,
}: Pick<Order, 'status' | 'createdAt' | 'dateModified'>): OrderStep[] {
  const [way, current] = ways.get(status) ?? [usual, 'pending']
  const now = way.indexOf(current)
  return way.map((step, i) => ({
    title: titles[step](),
    isReached: i <= now,
    date: i === 0 ? createdAt : i === now ? dateModified : undefined,
  }))
}
