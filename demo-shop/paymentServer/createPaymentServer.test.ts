import { expect, it } from 'vitest'
import { createPaymentServer } from './createPaymentServer.ts'

const id = 'a-payment-of-the-test'

/** A payment server whose gateways give one answer to everything. */
function open(answer: () => Response) {
  const account = { url: 'https://gateway.test', authorization: '' }
  const accounts = { stripe: account, paypal: account, tap: account, razorpay: account }
  const server = createPaymentServer({ accounts, tapReportUrl: '', fetch: answer })
  return (path: string, body = {}) => server.request(path, { method: 'POST', body: JSON.stringify(body) })
}

it('closes no payment that PayPal is still checking', async () => {
  let state = 'pending'
  const payment = () => ({
    id: 'PAYID-1',
    links: [{ rel: 'approval_url', href: 'https://paypal.test/approve' }],
    transactions: [
      { amount: { total: '1,020.50', currency: 'AED' }, related_resources: [{ sale: { state } }] },
    ],
  })
  const post = open(() => Response.json(payment()))
  await post(`/paypal/payments/${id}`)
  expect((await post(`/payments/${id}/close`)).ok).toBe(false)
  state = 'completed'
  const paid = { reference: 'PAYID-1', amount: 1020.5, currency: 'AED' }
  expect(await (await post(`/payments/${id}/close`)).json()).toEqual(paid)
})

it('takes no money for an order that the shop has paid back', async () => {
  const intent = { id: 'pi_1', client_secret: 'pi_1_secret', status: 'succeeded', currency: 'aed' }
  let amount_refunded = 0
  const post = open(() =>
    Response.json({ ...intent, amount_received: 5050, latest_charge: { amount_refunded } }),
  )
  await post('/stripe/payment-intent', { id })
  const find = async () => (await post(`/payments/${id}/close`)).json()
  expect(await find()).toEqual({ reference: 'pi_1', amount: 50.5, currency: 'AED' })
  amount_refunded = 5050
  expect(await find()).toEqual({})
})
