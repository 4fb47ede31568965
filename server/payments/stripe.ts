import { inUnits, smallestUnitRate } from '../../src/common/tools/currencyUnits.ts'
import { record, records, text, type Json } from '../http/read.ts'
import { gatewayClient, sumOfRefunds, type Account, type Fetch, type Gateway } from './gateway.ts'

/** How many of Stripe's units make one, where it counts otherwise than everybody: see "zero-decimal currencies" there. */
const ownRates: Readonly<Record<string, number>> = { ISK: 100, UGX: 100, MGA: 1 }
const stripeRate = (currency: string) => ownRates[currency] ?? smallestUnitRate(currency)

/** What the app names in the smallest unit. */
function amountIn({ amount, currencyCode }: Json): number {
  const currency = text(currencyCode).toUpperCase()
  return (Number(amount) * stripeRate(currency)) / smallestUnitRate(currency)
}

/** The app gives the card to Stripe and confirms the payment there. */
export function stripe(fetch: Fetch, account: Account) {
  const ask = gatewayClient(fetch, account, ({ error }) => record(error)['message'])
  const read = (key: string) => ask(`/v1/payment_intents/${key}?expand[]=latest_charge`)
  /** What has come in, less what goes back. */
  const unitsLeft = async (key: string, { amount_received, latest_charge }: Json) => {
    const told = Number(record(latest_charge)['amount_refunded'] ?? 0)
    const { data } = told > 0 ? await ask(`/v1/refunds?payment_intent=${key}&limit=100`) : {}
    return Number(amount_received) - sumOfRefunds(records(data), told)
  }
  return {
    async find(key) {
      const intent = await read(key)
      if (intent['status'] !== 'succeeded') return undefined
      const currency = text(intent['currency']).toUpperCase()
      return { reference: key, amount: (await unitsLeft(key, intent)) / stripeRate(currency), currency }
    },
    async close(key) {
      try {
        await ask(`/v1/payment_intents/${key}/cancel`, { form: {} })
      } catch (error) {
        // What has ended can't be cancelled: the owner has done it, or the answer to an earlier try got lost.
        const intent = await read(key)
        const isPaidBack = intent['status'] === 'succeeded' && (await unitsLeft(key, intent)) === 0
        if (intent['status'] !== 'canceled' && !isPaidBack) throw error
      }
    },
    async payBack(key, { amount, currency }) {
      const form = { payment_intent: key, amount: inUnits(amount, stripeRate(currency)) }
      return (await ask('/v1/refunds', { form }))['status']
    },
    async begin(body: Json) {
      const email = text(body['email'])
      const intent = await ask('/v1/payment_intents', {
        form: {
          amount: amountIn(body),
          currency: text(body['currencyCode']).toLowerCase(),
          // Stripe refuses an empty one.
          ...(email && { receipt_email: email }),
          payment_method: text(body['payment_method_id']),
          'payment_method_types[]': 'card',
          'metadata[attempt]': text(body['id']),
        },
      })
      return text(intent['id'])
    },
    /** What the app confirms the payment with; nothing once it was cancelled. By now the order may cost something else. */
    async secretOf(key: string, body: Json) {
      const { client_secret, status, amount: old } = await read(key)
      const amount = amountIn(body)
      if (text(status).startsWith('requires_') && Number(old) !== amount)
        await ask(`/v1/payment_intents/${key}`, { form: { amount } })
      return status === 'canceled' ? undefined : client_secret
    },
  } satisfies Gateway & Record<string, unknown>
}
