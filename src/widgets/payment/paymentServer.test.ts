import { afterEach, expect, it, vi } from 'vitest'
import { paymentServerUrl } from '@/common/config'
import { createPaymentServer } from '@/../server/payments/createPaymentServer.ts'
import { closePayment } from './paymentServer'

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

it('asks about more payments at once than the server answers in a second', async () => {
  vi.useFakeTimers()
  const account = { url: '', authorization: '' }
  const { server } = createPaymentServer({
    accounts: { stripe: account, paypal: account, tap: account, razorpay: account },
    returnUrl: () => '',
    tapReportUrl: '',
    visitorOf: () => 'shopper',
  })
  vi.stubGlobal('fetch', (address: string, init: RequestInit) =>
    server.request(address.replace(paymentServerUrl, ''), init),
  )
  const left = Array.from({ length: 25 }, (_, i) => closePayment(`a-payment-that-was-left-${i}`))
  const answers = Promise.all(left)
  answers.catch(() => {})
  await vi.advanceTimersByTimeAsync(5000)
  expect(await answers).toEqual(left.map(() => undefined))
})
