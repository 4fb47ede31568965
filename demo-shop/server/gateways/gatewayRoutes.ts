import type { Hono } from 'hono'
import { createPaymentServer } from '../../../server/payments/createPaymentServer.ts'
import { basic, type Fetch } from '../../../server/payments/gateway.ts'
import type { Shop } from '../Shop.ts'
import { paypalRoutes } from './paypal.ts'
import { razorpayRoutes } from './razorpay.ts'
import { stripeRoutes } from './stripe.ts'
import { tapRoutes } from './tap.ts'

/** What the shop is known by at its gateways. Only the first halves are in the app. */
const accounts = {
  stripe: { url: '/outside/stripe', authorization: 'Bearer sk_test_demo' },
  paypal: { url: '/outside/paypal', authorization: basic('paypal-demo', 'secret') },
  tap: { url: '/outside/tap', authorization: 'Bearer sk_test_tap' },
  razorpay: { url: '/outside/razorpay', authorization: basic('rzp_test_demo', 'secret') },
}

/** Four gateways, and the shop's payment server that knows their secrets. */
export function gatewayRoutes(app: Hono, { charges }: Shop, fetch: Fetch): void {
  stripeRoutes(app, { publishable: 'pk_test_demo', secret: 'sk_test_demo' }, charges)
  paypalRoutes(app, accounts.paypal.authorization, charges)
  tapRoutes(app, accounts.tap.authorization, charges)
  razorpayRoutes(app, accounts.razorpay.authorization, charges)
  const { server, tidy } = createPaymentServer({
    accounts,
    returnUrl: ({ url }) => new URL('/payment-return.html', url).href,
    tapReportUrl: '/outside/payments/tap/report',
    fetch,
  })
  app.route('/outside/payments', server)
  /** What a real payment server does once an hour. */
  app.post('/demo-shop/tidy', async (c) => {
    await tidy()
    return c.json({})
  })
}
