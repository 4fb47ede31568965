import type { GatewayName } from '../../src/common/tools/gatewayMoney.ts'
import type { Paid } from './gateway.ts'

/** What has to be known of a payment even after a restart. */
export interface PaymentRecord {
  since: number
  gateway: GatewayName
  /** The gateway's own number of what it was asked for. */
  key: string
  /** The one order that was paid with it. */
  order?: string
  /** What that order has cost. */
  kept?: number
  /** No order can be paid with it any more. */
  isClosed?: boolean
  /** What goes back to the shopper because no order came of it. */
  returned?: Paid
  /** Something has to go back, or may have to once more has come in. */
  isOwing?: boolean
  /** When the gateway was last told to pay back. Only the gateway knows what has come of it. */
  askedAt?: number
}

/** Where the records are, by the app's id of its attempt to order. */
export interface Records {
  read(id: string): Promise<PaymentRecord | undefined>
  /** Resolves when the record would outlive a crash. */
  write(id: string, record: PaymentRecord): Promise<void>
  remove(id: string): Promise<void>
  ids(): Promise<string[]>
}

/** For the demo shop, which forgets everything when it stops. */
export function memoryRecords(): Records {
  const records = new Map<string, PaymentRecord>()
  return {
    read: async (id) => records.get(id),
    write: async (id, record) => void records.set(id, record),
    remove: async (id) => void records.delete(id),
    ids: async () => [...records.keys()],
  }
}
