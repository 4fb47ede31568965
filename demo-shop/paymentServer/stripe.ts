import { record, text, type Json } from '../server/http/read.ts'
import { gatewayClient, smallestUnits, type Account, type Fetch, type Gateway } from './gateway.ts'

/** The app gives the card to Stripe and confirms the payment there. */
export function stripe(fetch: Fetch, account: Account) {
  const ask = gatewayClient(fetch, account, ({ error }) => record(error)['message'])
  const read = (key: string) => ask(`/v1/payment_intents/${key}`)
  const find: Gateway['find'] = async (key) => {
    const { status, amount_received, currency } = await read(key)
    const code = text(currency).toUpperCase()
    return status === 'succeeded'
      ? { reference: key, amount: Number(amount_received) / smallestUnits(code), currency: code }
      : undefined
  }
  return {
    find,
    close: (key: string) => ask(`/v1/payment_intents/${key}/cancel`, { form: {} }),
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
