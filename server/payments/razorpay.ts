import { inUnits, smallestUnitRate } from '../../src/common/tools/currencyUnits.ts'
import { record, records, text, type Json } from '../http/read.ts'
import { gatewayClient, sumOfRefunds, type Account, type Fetch, type Gateway } from './gateway.ts'

/**
 * The shopper pays in Razorpay's sheet, for an order of Razorpay's own that can be paid once. The money is held until an
 * order of the shop takes it; what none takes goes back by itself, unless the owner takes it there.
 */
export function razorpay(fetch: Fetch, account: Account) {
  const ask = gatewayClient(fetch, account, ({ error }) => record(error)['description'])
  const read = async (key: string) => {
    const { items } = await ask(`/v1/orders/${key}/payments`)
    const of = (state: string) => records(items).find(({ status }) => status === state)
    return of('captured') ?? of('authorized') ?? of('refunded')
  }
  return {
    async find(key) {
      const payment = await read(key)
      if (!payment) return undefined
      const id = text(payment['id'])
      const currency = text(payment['currency'])
      const amount = Number(payment['amount'])
      const told = payment['status'] === 'refunded' ? amount : Number(payment['amount_refunded'] ?? 0)
      const { items } = told > 0 ? await ask(`/v1/payments/${id}/refunds?count=100`) : {}
      const left = amount - sumOfRefunds(records(items), told)
      return { reference: id, amount: left / smallestUnitRate(currency), currency }
    },
    close: async () => {},
    async take(key) {
      const { id, status, amount, currency } = (await read(key)) ?? {}
      if (status === 'authorized')
        await ask(`/v1/payments/${text(id)}/capture`, { json: { amount, currency } })
    },
    async payBack(key, { amount, currency }) {
      const { id, status } = (await read(key)) ?? {}
      if (status === 'authorized') return 'held'
      const json = { amount: inUnits(amount, smallestUnitRate(currency)) }
      return (await ask(`/v1/payments/${text(id)}/refund`, { json }))['status']
    },
    async begin(id: string, { amount, currency }: Json) {
      const notes = { attempt: id }
      const order = await ask('/v1/orders', { json: { amount, currency, notes, payment_capture: 0 } })
      return { key: text(order['id']), order_id: text(order['id']) }
    },
  } satisfies Gateway & Record<string, unknown>
}
