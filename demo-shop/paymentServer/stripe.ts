import { record, text, type Json } from '../server/http/read.ts'
import { gatewayClient, smallestUnits, type Account, type Fetch, type Gateway } from './gateway.ts'

/** The app gives the card to Stripe and confirms the payment there. */
export function stripe(fetch: Fetch, account: Account) {
  const ask = gatewayClient(fetch, account, ({ error }) => record(error)['message'])
  const read = (key: string) => ask(`/v1/payment_intents/${key}?expand[]=latest_charge`)
  const find: Gateway['find'] = async (key) => {
    const intent = await read(key)
    const code = text(intent['currency']).toUpperCase()
    const amount = amountLeft(intent)
    return amount ? { reference: key, amount: amount / smallestUnits(code), currency: code } : undefined
  }
  return {
    find,
    async close(key: string) {
      try {
        await ask(`/v1/payment_intents/${key}/cancel`, { form: {} })
      } catch (error) {
        // What has been paid back can't be cancelled, and needn't be.
        if (amountLeft(await read(key)) !== 0) throw error
      }
    },
    async begin({ id, amount, currencyCode, email, payment_method_id }: Json) {
      const intent = await ask('/v1/payment_intents', {
        form: {
          amount: text(amount),
          currency: text(currencyCode).toLowerCase(),
          receipt_email: text(email),
          payment_method: text(payment_method_id),
          'payment_method_types[]': 'card',
          'metadata[attempt]': text(id),
        },
      })
      return text(intent['id'])
    },
    secretOf: async (key: string) => (await read(key))['client_secret'],
  }
}

/** What has come in, less what the shop has paid back; nothing as long as the card isn't charged. */
function amountLeft({ status, amount_received, latest_charge }: Json): number | undefined {
  const paidBack = Number(record(latest_charge)['amount_refunded'] ?? 0)
  return status === 'succeeded' ? Number(amount_received) - paidBack : undefined
}
