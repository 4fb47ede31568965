import { record, records, text, type Json } from '../server/http/read.ts'
import { gatewayClient, type Account, type Fetch, type Gateway } from './gateway.ts'

/** The shopper pays on Tap's page. It can't be closed, so what comes in too late goes back. */
export function tap(fetch: Fetch, account: Account, reportUrl: string) {
  const ask = gatewayClient(fetch, account, ({ errors }) => records(errors)[0]?.['description'])
  return {
    async find(key) {
      const { status, amount, currency } = await ask(`/v2/charges/${key}`)
      return status === 'CAPTURED'
        ? { reference: key, amount: Number(amount), currency: text(currency) }
        : undefined
    },
    close: async () => {},
    payBack: (key, { amount, currency }) =>
      ask('/v2/refunds', { json: { charge_id: key, amount, currency, reason: 'requested_by_customer' } }),
    async begin(id: string, { amount, currency, customer, receipt }: Json, returnUrl: string) {
      const charge = await ask('/v2/charges', {
        json: {
          amount,
          currency,
          customer,
          receipt,
          redirect: { url: returnUrl },
          threeDSecure: true,
          save_card: false,
          source: { id: 'src_all' },
          reference: { order: id },
          post: { url: reportUrl },
        },
      })
      return { key: text(charge['id']), url: text(record(charge['transaction'])['url']) }
    },
  } satisfies Gateway & Record<string, unknown>
}
