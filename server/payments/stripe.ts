import { record, text, type Json } from '../http/read.ts'
import { gatewayClient, inUnits, smallestUnits, type Account, type Fetch, type Gateway } from './gateway.ts'

/** The app gives the card to Stripe and confirms the payment there. */
export function stripe(fetch: Fetch, account: Account) {
  const ask = gatewayClient(fetch, account, ({ error }) => record(error)['message'])
  const read = (key: string) => ask(`/v1/payment_intents/${key}?expand[]=latest_charge`)
  return {
    async find(key) {
      const intent = await read(key)
      const currency = text(intent['currency']).toUpperCase()
      const amount = amountLeft(intent)
      return amount ? { reference: key, amount: amount / smallestUnits(currency), currency } : undefined
    },
    async close(key) {
      try {
        await ask(`/v1/payment_intents/${key}/cancel`, { form: {} })
      } catch (error) {
        // What has been paid back can't be cancelled, and needn't be.
        if (amountLeft(await read(key)) !== 0) throw error
      }
    },
    payBack: (key, money) => ask('/v1/refunds', { form: { payment_intent: key, amount: inUnits(money) } }),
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
    /** What the app confirms the payment with. By now the order may cost something else. */
    async secretOf(key: string, { amount }: Json) {
      const { client_secret, status, amount: old } = await read(key)
      if (text(status).startsWith('requires_') && text(old) !== text(amount))
        await ask(`/v1/payment_intents/${key}`, { form: { amount: text(amount) } })
      return client_secret
    },
  } satisfies Gateway & Record<string, unknown>
}

/** What has come in, less what the shop has paid back; nothing as long as the card isn't charged. */
function amountLeft({ status, amount_received, latest_charge }: Json): number | undefined {
  const paidBack = Number(record(latest_charge)['amount_refunded'] ?? 0)
  return status === 'succeeded' ? Number(amount_received) - paidBack : undefined
}
