import { record, records, text, type Json } from '../server/http/read.ts'
import { gatewayClient, type Account, type Fetch, type Gateway } from './gateway.ts'

/** The shopper pays on Tap's page. It can't be closed, so what comes in too late goes back. */
export function tap(fetch: Fetch, account: Account, reportUrl: string) {
  const ask = gatewayClient(fetch, account, ({ errors }) => records(errors)[0]?.['description'])
  const find: Gateway['find'] = async (key) => {
    const { status, amount, currency } = await ask(`/v2/charges/${key}`)
    return status === 'CAPTURED'
      ? { reference: key, amount: Number(amount), currency: text(currency) }
      : undefined
  }
  return {
    find,
    close: async () => {},
    async begin(id: string, { amount, currency, customer, receipt, redirect }: Json) {
      const charge = await ask('/v2/charges', {
        json: {
          amount,
          currency,
          customer,
          receipt,
          redirect,
          threeDSecure: true,
          save_card: false,
          source: { id: 'src_all' },
          reference: { order: id },
          post: { url: reportUrl },
        },
      })
      return { key: text(charge['id']), url: text(record(charge['transaction'])['url']) }
    },
    async payBack(key: string) {
      const { amount, currency } = await ask(`/v2/charges/${key}`)
      const json = { charge_id: key, amount, currency, reason: 'requested_by_customer' }
      await ask('/v2/refunds', { json })
    },
  }
}
