import { record, records, text, type Json } from '../http/read.ts'
import { Refusal } from '../http/Refusal.ts'
import { gatewayClient, type Account, type Fetch, type Gateway } from './gateway.ts'

/** Whether a refund sends no money. */
const hasFailed = (status: unknown) => ['FAILED', 'DECLINED', 'CANCELLED'].includes(text(status))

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
    async payBack(key, { amount, currency }) {
      const reason = 'requested_by_customer'
      const { status } = await ask('/v2/refunds', { json: { charge_id: key, amount, currency, reason } })
      if (hasFailed(status)) throw new Refusal(502, 'refund_failed', 'Tap has paid nothing back.')
    },
    async paidBack(key) {
      const { refunds } = await ask('/v2/refunds/list', { json: { charges: [key] } })
      // Else it could pay back twice.
      if (!Array.isArray(refunds))
        throw new Refusal(502, 'no_refunds', 'Tap doesn’t tell what it has paid back.')
      return records(refunds)
        .filter(({ charge_id, status }) => charge_id === key && !hasFailed(status))
        .reduce((sum, { amount }) => sum + Number(amount), 0)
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
