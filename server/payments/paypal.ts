import { payableRate } from '../../src/common/tools/gatewayMoney.ts'
import { record, records, text, type Json } from '../http/read.ts'
import { Refusal } from '../http/Refusal.ts'
import { gatewayClient, sumOfRefunds, type Account, type Ask, type Fetch, type Gateway } from './gateway.ts'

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
  const read = (key: string) =>
    ask(`/v1/payments/payment/${key}`).catch((error): Json => {
      // PayPal forgets what nobody has approved for hours.
      if (error instanceof Refusal && error.code === 'payment_missing') return {}
      throw error
    })
  return {
    find: async (key) => paidIn(await read(key)),
    /** What isn't executed is never paid. What is can still be under review. */
    async close(key) {
      if (saleOf(await read(key))['state'] === 'pending')
        throw new Refusal(409, 'payment_pending', 'PayPal is still checking your payment.')
    },
    async payBack(key, { amount, currency }) {
      const total = amount.toFixed(Math.log10(payableRate('paypal', currency)))
      const sale = text(saleOf(await read(key))['id'])
      const refund = await ask(`/v1/payments/sale/${sale}/refund`, { json: { amount: { total, currency } } })
      return refund['state']
    },
    /**
     * The app writes PayPal's own form. Whose account gets the money, who pays how, and where it leads back to, is not for
     * the app to say: with a card in the form, PayPal would charge it without a page.
     */
    async begin(id: string, { transactions, note_to_payer }: Json, returnUrl: string) {
      const { amount, item_list, description, payment_options } = records(transactions)[0] ?? {}
      const { id: key, links } = await ask('/v1/payments/payment', {
        json: {
          intent: 'sale',
          payer: { payment_method: 'paypal' },
          transactions: [{ amount, item_list, description, payment_options, custom: id }],
          redirect_urls: { return_url: returnUrl, cancel_url: returnUrl },
          note_to_payer,
        },
      })
      const link = records(links).find(({ rel }) => rel === 'approval_url')
      if (!link) throw new Refusal(502, 'no_approval', 'PayPal doesn’t answer. Please try again later.')
      return { key: text(key), url: text(link['href']) }
    },
    execute: (key: string, payer: string) =>
      ask(`/v1/payments/payment/${key}/execute`, { json: { payer_id: payer } }),
  } satisfies Gateway & Record<string, unknown>
}

const transactionOf = (payment: Json) => records(payment['transactions'])[0] ?? {}
const resourcesOf = (payment: Json) => records(transactionOf(payment)['related_resources'])
const saleOf = (payment: Json) => record(resourcesOf(payment).find(({ sale }) => sale)?.['sale'])
const amountOf = (holder: Json) => Number(text(record(holder['amount'])['total']).replaceAll(',', ''))

function paidIn(payment: Json) {
  const { state } = saleOf(payment)
  if (!['completed', 'partially_refunded', 'refunded'].includes(text(state))) return undefined
  const total = amountOf(transactionOf(payment))
  const refunds = resourcesOf(payment)
    .filter(({ refund }) => refund)
    .map(({ refund }) => record(refund))
    .map((refund) => ({ status: refund['state'], amount: Math.abs(amountOf(refund)) }))
  return {
    reference: text(payment['id']),
    amount: total - sumOfRefunds(refunds, state === 'refunded' ? total : 0),
    currency: text(record(transactionOf(payment)['amount'])['currency']),
  }
}
