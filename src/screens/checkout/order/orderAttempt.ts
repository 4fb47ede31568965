import { openStorage } from '@/common/storage'
import { DAY, HOUR, MINUTE } from '@/common/tools/milliseconds'
import { list, number, record, text, type JsonRecord } from '@/common/tools/read'
import type { CartLine } from '@/entities/CartLine'
import type { Order } from '@/entities/Order'
import { storedCart } from '@/models/cart/storedCart'
import type { PaymentNews } from '@/models/PaymentModel'

/**
 * One attempt to make an order of the cart. It stays on the device until the shop is known to have the order, or never
 * to get it, so that neither a lost answer nor a restart of the app leads to a second one.
 *
 *     cash:     sent → order
 *     gateway:  paying → paid → sent → order; refused: sent → returning → returned
 *     website:  paying → sent → order; declined: sent → paying
 */
export interface OrderAttempt {
  /** Goes with the order, so that it can be recognised. */
  readonly id: string
  /** Empty for a guest. */
  readonly customer: string
  /** Paid at the door, in the app, or on the shop's website, which creates its orders itself. */
  readonly way: 'cash' | 'gateway' | 'website'
  /**
   * - `paying`: the shopper can still leave.
   * - `paid`: the money has come, and the shop doesn't have the order.
   * - `sent`: the shop may be working on it.
   * - `returning`: no order will come of it, and what has been paid goes back.
   * - `returned`: the money is on its way back, which the shopper has yet to read.
   */
  readonly state: (typeof states)[number]
  /** When it came into this state. */
  readonly since: number
  /** What the shop is sent: if it must be sent again, the same. */
  readonly order: JsonRecord
  /** What leaves the cart with it. */
  readonly lines: readonly CartLine[]
  /** What has been paid in the app. */
  readonly charged?: number | undefined
  /** Why the shop hasn't taken the order. */
  readonly reason?: string | undefined
}

const states = ['paying', 'paid', 'sent', 'returning', 'returned'] as const

/** No web server works on a request for longer: after that the order is there, or will never be. */
export const WORK_LIMIT = 2 * MINUTE
/** How much the clocks of phone and shop may differ. */
const CLOCK_DIFFERENCE = MINUTE
/** An order without the attempt's id counts as that of a page only if it was made so soon after. */
const VISIT_LIMIT = HOUR
/** A page that was left can be paid on for days: in the app of a bank, or by a link in an e-mail. */
const MEMORY = 7 * DAY

const checkout = openStorage('checkout')

/** Those of all shoppers on the device, as they share its cart. The last one comes first. */
const item = 'orderAttempts'

export const orderAttempts = {
  /** A shopper's own. Rejects when the device can't be read: there may be one. */
  load: async (customer: string): Promise<OrderAttempt[]> =>
    readAttempts(await checkout.read(item)).filter((one) => one.customer === customer),
  change: (edit: (all: OrderAttempt[]) => OrderAttempt[]): Promise<void> =>
    checkout.update(item, (kept) => {
      const next = edit(readAttempts(kept))
      return next.length > 0 ? next.map(writeAttempt) : undefined
    }),
  /** Keeps what has become of an attempt. A new one comes first. */
  async keep(attempt: OrderAttempt): Promise<OrderAttempt> {
    await orderAttempts.change((all) => {
      const place = all.findIndex(({ id }) => id === attempt.id)
      return place < 0 ? [attempt, ...all] : all.with(place, attempt)
    })
    return attempt
  },
  forget: ({ id }: OrderAttempt): Promise<void> =>
    orderAttempts.change((all) => all.filter((one) => one.id !== id)),
}

/** The payment's reference, once the money has come in the app. */
export function paymentOf({ order }: OrderAttempt): string | undefined {
  return text(order.transaction_id)
}

/** Whether a page that was closed can still be paid on. */
export function mayStillBePaid({ since }: OrderAttempt): boolean {
  return Date.now() < since + MEMORY
}

/** Nobody has said yet whether money has come in the app. */
export const isUncertain = ({ way, state }: OrderAttempt) => way === 'gateway' && state === 'paying'

/** What hasn't been given up. */
export const isOpen = ({ state }: Pick<OrderAttempt, 'state'>) =>
  state !== 'returning' && state !== 'returned'

/** Which attempt has money without an order, or may have, once its gateway has closed. */
export const findLoose = (attempts: readonly OrderAttempt[]) =>
  attempts.find((attempt) => paymentOf(attempt) !== undefined || isUncertain(attempt))

/** What the shopper has to know of that. */
export function newsOf(attempts: readonly OrderAttempt[]): PaymentNews | undefined {
  const attempt = findLoose(attempts)
  if (!attempt) return undefined
  const { state, reason } = attempt
  const reference = paymentOf(attempt)
  if (reference === undefined) return { state: 'unknown' }
  return { state: state === 'returning' || state === 'returned' ? state : 'paid', reference, reason }
}

/** Whether the shop's order came from this attempt. */
export function isOrderOf(attempt: OrderAttempt, candidate: Order): boolean {
  // The shop makes the order first, and then waits for the money, or finds out whether it has come.
  if (attempt.way !== 'cash' && ['pending', 'failed', 'cancelled'].includes(candidate.status ?? ''))
    return false
  if (attempt.way === 'website' && hasOtherGoods(attempt, candidate)) return false
  if (candidate.attemptId !== undefined) return candidate.attemptId === attempt.id
  // Some shops don't keep the id. Then it is the shopper's order of that time with all that was ordered.
  const created = candidate.createdAt?.getTime() ?? 0
  const end = attempt.since + (attempt.state === 'sent' ? WORK_LIMIT : VISIT_LIMIT)
  return (
    attempt.customer !== '' &&
    created > attempt.since - CLOCK_DIFFERENCE &&
    created < end + CLOCK_DIFFERENCE &&
    hasAllLines(attempt, candidate)
  )
}

const productsOf = ({ order }: OrderAttempt) =>
  list(order.line_items).map((line) => text(record(line).product_id))

/** Whether one of the same products was to be ordered. */
export const sharesGoods = (one: OrderAttempt, other: OrderAttempt) =>
  productsOf(one).some((id) => productsOf(other).includes(id))

/** The website may put the id of a page that was left on whatever is ordered there next. A guest's order tells no goods. */
const hasOtherGoods = (attempt: OrderAttempt, { lineItems }: Order) =>
  lineItems.length > 0 && !lineItems.some(({ productId }) => productsOf(attempt).includes(productId))

/** The shop may have added something, such as a gift. */
function hasAllLines({ order }: OrderAttempt, { lineItems }: Order): boolean {
  const left = lineItems.map(({ productId, quantity }) => `${productId} ${quantity}`)
  return list(order.line_items).every((line) => {
    const place = left.indexOf(`${text(record(line).product_id)} ${number(record(line).quantity)}`)
    return place >= 0 && left.splice(place, 1)
  })
}

const readAttempts = (kept: unknown) => list(kept).map(record).map(readAttempt)

function readAttempt(from: JsonRecord): OrderAttempt {
  return {
    id: text(from.id) ?? '',
    customer: text(from.customer) ?? '',
    way: from.way === 'gateway' || from.way === 'website' ? from.way : 'cash',
    state: states.find((state) => state === from.state) ?? 'sent',
    since: number(from.since) ?? 0,
    order: record(from.order),
    lines: list(from.lines).flatMap((line) => readLine(line) ?? []),
    charged: number(from.charged),
    reason: text(from.reason),
  }
}

const writeAttempt = ({ lines, ...attempt }: OrderAttempt): JsonRecord => ({
  ...attempt,
  order: orderToKeep(attempt),
  lines: lines.map((line) => ({ ...storedCart.write([line])[0], key: line.key })),
})

/**
 * Only what is paid for in the app may have to be sent again. All else is kept for a week without the names: whoever made the
 * order may have signed out of a computer that others use. A sum in their place tells whether another order goes there, too.
 */
function orderToKeep({ way, state, order }: Pick<OrderAttempt, 'way' | 'state' | 'order'>): JsonRecord {
  if (way === 'gateway' && isOpen({ state })) return order
  const { billing, shipping, customer_note: note, ...rest } = order
  // One that was kept before has lost its names: then the sum of that time, which is in `rest`, counts.
  return { people: sumOf(JSON.stringify([billing, shipping, note])), ...rest }
}

const sumOf = (words: string) =>
  [...words].reduce((sum, letter) => (Math.imul(sum, 31) + (letter.codePointAt(0) ?? 0)) | 0, 0)

/** Whether a kept attempt was to make this order. */
export const isFor = (attempt: OrderAttempt, order: JsonRecord) =>
  JSON.stringify(orderToKeep({ ...attempt, order })) === JSON.stringify(attempt.order)

function readLine(kept: unknown): CartLine | undefined {
  const [line] = storedCart.read([kept])
  return line && { ...line, key: text(record(kept).key) ?? '' }
}
