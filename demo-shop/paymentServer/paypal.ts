import { record, records, text, type Json } from '../server/http/read.ts'
import { Refusal } from '../server/http/Refusal.ts'
import { gatewayClient, type Account, type Ask, type Fetch, type Gateway } from './gateway.ts'

/** The shopper approves the payment on PayPal's page. Only then does it get executed, which takes the money. */
export function paypal(fetch: Fetch, { url, authorization }: Account) {
  const explain = (answer: Json) =>
    records(answer['details'])[0]?.['issue'] ?? answer['message'] ?? answer['error_description']
  // The token opens all of the shop's account: it never leaves this server.
  const ask: Ask = async (path, message) => {
    const signIn = gatewayClient(fetch, { url, authorization }, explain)
    const { access_token } = await signIn('/v1/oauth2/token', { form: { grant_type: 'client_credentials' } })
    return gatewayClient(
      fetch,
      { url, authorization: `Bearer ${text(access_token)}` },
      explain,
    )(path, message)
  }
  const read = (key: string) => ask(`/v1/payments/payment/${key}`)
  const find: Gateway['find'] = async (key) => paidIn(await read(key))
  return {
    find,
    /** What isn't executed is never paid. What is can still be under review. */
    async close(key: string) {
      if (saleOf(await read(key))['state'] === 'pending')
        throw new Refusal(409, 'payment_pending', 'PayPal is still checking your payment.')
    },
    /** The app writes PayPal's own form. Whose account gets the money is not for the app to say. */
    async begin(id: string, { transactions, redirect_urls, note_to_payer }: Json) {
      const { amount, item_list, description, payment_options } = records(transactions)[0] ?? {}
      const { id: key, links } = await ask('/v1/payments/payment', {
        json: {
          intent: 'sale',
          payer: { payment_method: 'paypal' },
          transactions: [{ amount, item_list, description, payment_options, custom: id }],
          redirect_urls,
          note_to_payer,
        },
      })
      const link = records(links).find(({ rel }) => rel === 'approval_url')
      if (!link) throw new Refusal(502, 'no_approval', 'PayPal doesn’t answer. Please try again later.')
      return { key: text(key), url: text(link['href']) }
    },
    execute: (key: string, payer: string) =>
      ask(`/v1/payments/payment/${key}/execute`, { json: { payer_id: payer } }),
  }
}

const transactionOf = (payment: Json) => records(payment['transactions'])[0] ?? {}

const saleOf = (payment: Json) => record(records(transactionOf(payment)['related_resources'])[0]?.['sale'])

function paidIn(payment: Json) {
  const { total, currency } = record(transactionOf(payment)['amount'])
  return saleOf(payment)['state'] === 'completed'
    ? {
        reference: text(payment['id']),
        amount: Number(text(total).replaceAll(',', '')),
        currency: text(currency),
      }
    : undefined
}
