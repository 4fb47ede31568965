import { expect, it } from 'vitest'
import { createPaymentServer } from './createPaymentServer.ts'

it('closes no payment that PayPal is still checking', async () => {
  let state = 'pending'
  const payment = () => ({
    id: 'PAYID-1',
    links: [{ rel: 'approval_url', href: 'https://paypal.test/approve' }],
    transactions: [
      { amount: { total: '1,020.50', currency: 'AED' }, related_resources: [{ sale: { state } }] },
    ],
  })
  const account = { url: 'https://gateway.test', authorization: '' }
  const server = createPaymentServer({
    accounts: { stripe: account, paypal: account, tap: account, razorpay: account },
    tapReportUrl: '',
    fetch: () => Response.json(payment()),
  })
  const id = 'a-payment-of-the-test'
  const post = (path: string) => server.request(path, { method: 'POST', body: '{}' })
  await post(`/paypal/payments/${id}`)
  expect((await post(`/payments/${id}/close`)).ok).toBe(false)
  state = 'completed'
  const paid = { reference: 'PAYID-1', amount: 1020.5, currency: 'AED' }
  expect(await (await post(`/payments/${id}/close`)).json()).toEqual(paid)
})
