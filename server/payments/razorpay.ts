import { record, records, text, type Json } from '../http/read.ts'
import { gatewayClient, inUnits, smallestUnits, type Account, type Fetch, type Gateway } from './gateway.ts'

/**
 * The shopper pays in Razorpay's sheet, for an order of Razorpay's own that can be paid once. The money is held until an
 * order of the shop takes it; what none takes goes back by itself.
 */
export function razorpay(fetch: Fetch, account: Account) {
  const ask = gatewayClient(fetch, account, ({ error }) => record(error)['description'])
  const read = async (key: string) => {
    const { items } = await ask(`/v1/orders/${key}/payments`)
    return records(items).find(({ status }) => status === 'authorized' || status === 'captured')
  }
  return {
    async find(key) {
      const payment = await read(key)
      const currency = text(payment?.['currency'])
      const left = Number(payment?.['amount'] ?? 0) - Number(payment?.['amount_refunded'] ?? 0)
      return left > 0
        ? { reference: text(payment?.['id']), amount: left / smallestUnits(currency), currency }
        : undefined
    },
    close: async () => {},
    async take(key) {
      const { id, status, amount, currency } = (await read(key)) ?? {}
      if (status === 'authorized')
        await ask(`/v1/payments/${text(id)}/capture`, { json: { amount, currency } })
    },
    async payBack(key, money) {
      const { id, status } = (await read(key)) ?? {}
      if (status === 'captured')
        await ask(`/v1/payments/${text(id)}/refund`, { json: { amount: inUnits(money) } })
    },
    async begin(id: string, { amount, currency }: Json) {
      const notes = { attempt: id }
      const order = await ask('/v1/orders', { json: { amount, currency, notes, payment_capture: 0 } })
      return { key: text(order['id']), order_id: text(order['id']) }
    },
  } satisfies Gateway & Record<string, unknown>
}
