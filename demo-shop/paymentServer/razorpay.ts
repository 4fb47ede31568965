import { record, records, text, type Json } from '../server/http/read.ts'
import { gatewayClient, smallestUnits, type Account, type Fetch, type Gateway } from './gateway.ts'

/**
 * The shopper pays in Razorpay's sheet, for an order of Razorpay's own that can be paid once. The money is held until it
 * is captured; what isn't goes back by itself.
 */
export function razorpay(fetch: Fetch, account: Account) {
  const ask = gatewayClient(fetch, account, ({ error }) => record(error)['description'])
  const find: Gateway['find'] = async (key) => {
    const { items } = await ask(`/v1/orders/${key}/payments`)
    const payment = records(items).find(({ status }) => status === 'authorized' || status === 'captured')
    if (!payment) return undefined
    const { amount, currency } = payment
    const reference = text(payment['id'])
    if (payment['status'] === 'authorized')
      await ask(`/v1/payments/${reference}/capture`, { json: { amount, currency } })
    return { reference, amount: Number(amount) / smallestUnits(text(currency)), currency: text(currency) }
  }
  return {
    find,
    close: async () => {},
    async begin(id: string, { amount, currency }: Json) {
      const notes = { attempt: id }
      const order = await ask('/v1/orders', { json: { amount, currency, notes, payment_capture: 0 } })
      return { key: text(order['id']), order_id: text(order['id']) }
    },
  }
}
