import { record, records, text, type Json } from '../http/read.ts'
import { Refusal } from '../http/Refusal.ts'
import { gatewayClient, sumOfRefunds, type Account, type Fetch, type Gateway } from './gateway.ts'

/** The shopper pays on Tap's page. It can't be closed, so what comes in too late goes back. */
export function tap(fetch: Fetch, account: Account, reportUrl: string) {
  const ask = gatewayClient(fetch, account, ({ errors }) => records(errors)[0]?.['description'])
  return {
    async find(key, isReturning) {
      const { status, amount, currency } = await ask(`/v2/charges/${key}`)
      // Tap calls it so even after the money has gone back.
      if (status !== 'CAPTURED') return undefined
      const list = ask('/v2/refunds/list', { json: { charges: [key] } })
      const { refunds } = await list.catch((error): Json => ({ error }))
      const own = records(refunds).filter(({ charge_id }) => charge_id === key)
      // Those of other payments can have pushed ours off the list.
      const isTold = Array.isArray(refunds) && (own.length > 0 || refunds.length === 0)
      // Else it could pay back twice. An ordinary payment doesn't depend on that list.
      if (isReturning && !isTold)
        throw new Refusal(502, 'no_refunds', 'Tap doesn’t tell what it has paid back.')
      return { reference: key, amount: Number(amount) - sumOfRefunds(own), currency: text(currency) }
    },
    close: async () => {},
    async payBack(key, { amount, currency }) {
      const reason = 'requested_by_customer'
      return (await ask('/v2/refunds', { json: { charge_id: key, amount, currency, reason } }))['status']
    },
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
