import { openStorage } from '@/common/storage'
import { isRecord, list, number, record, text, texts, type JsonRecord } from '@/common/tools/read'
import type { CartLine } from '@/entities/CartLine'
import type { Order } from '@/entities/Order'

/**
 * An order on its way to the shop. It stays on the device until the shop has confirmed it, so that neither a lost
 * answer nor a restart of the app leads to a second one.
 */
export interface SentOrder {
  readonly customer: string
  /** What the shop is sent: if it must be sent again, the same. */
  readonly order: JsonRecord
  /** What leaves the cart with it. */
  readonly lines: readonly Pick<CartLine, 'key' | 'quantity'>[]
  /** The ids of the shopper's orders before it. It is none of these. */
  readonly known: readonly string[]
  /**
   * Of an order through a gateway the money has already come. The website creates its orders itself, before they are
   * paid.
   */
  readonly way: 'cash' | 'gateway' | 'website'
  readonly time: number
}

const checkout = openStorage('checkout')

/** Each shopper on the device has one of their own, which may be paid for. */
const itemOf = (customer: string) => `sentOrder-${customer}`

export const sentOrder = {
  /** Rejects when the device can't be read: there may be one. */
  async load(customer: string): Promise<SentOrder | undefined> {
    const sent = await checkout.read(itemOf(customer))
    return isRecord(sent) ? readSentOrder(sent) : undefined
  },
  keep: (sent: SentOrder): Promise<void> => checkout.set(itemOf(sent.customer), sent),
  forget: ({ customer }: SentOrder): Promise<void> => checkout.remove(itemOf(customer)),
}

/** Whether the website still waits for the money, or waits no longer. */
export function isUnpaid({ status = '' }: Order): boolean {
  return ['pending', 'failed', 'cancelled'].includes(status)
}

/** Whether the shop's order is the one that was sent. */
export function isSameOrder({ order, known, way }: SentOrder, candidate: Order): boolean {
  if (known.includes(candidate.id)) return false
  if (way === 'website' && isUnpaid(candidate)) return false
  const sent = list(order.line_items).map(
    (line) => `${text(record(line).product_id)} ${number(record(line).quantity)}`,
  )
  const kept = candidate.lineItems.map(({ productId, quantity }) => `${productId} ${quantity}`)
  return sent.toSorted().join() === kept.toSorted().join()
}

function readSentOrder(from: JsonRecord): SentOrder {
  return {
    customer: text(from.customer) ?? '',
    order: record(from.order),
    lines: list(from.lines).map((line) => ({
      key: text(record(line).key) ?? '',
      quantity: number(record(line).quantity) ?? 0,
    })),
    known: texts(from.known),
    way: from.way === 'gateway' || from.way === 'website' ? from.way : 'cash',
    time: number(from.time) ?? 0,
  }
}
