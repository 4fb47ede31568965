import { serve } from '@hono/node-server'
import { getConnInfo } from '@hono/node-server/conninfo'
import { HOUR } from '../../src/common/tools/milliseconds.ts'
import { createPaymentServer } from './createPaymentServer.ts'
import { fileRecords } from './fileRecords.ts'
import { basic } from './gateway.ts'

/** What the environment has to say. A gateway that isn't used needs no secret. */
const { env } = process
const setting = (name: string) => env[name] ?? fail(name)

const { server, tidy } = createPaymentServer({
  accounts: {
    stripe: { url: 'https://api.stripe.com', authorization: `Bearer ${env['STRIPE_SECRET_KEY']}` },
    paypal: {
      url: env['PAYPAL_URL'] ?? 'https://api-m.paypal.com',
      authorization: basic(env['PAYPAL_CLIENT_ID'], env['PAYPAL_SECRET']),
    },
    tap: { url: 'https://api.tap.company', authorization: `Bearer ${env['TAP_SECRET_KEY']}` },
    razorpay: {
      url: 'https://api.razorpay.com',
      authorization: basic(env['RAZORPAY_KEY_ID'], env['RAZORPAY_SECRET']),
    },
  },
  returnUrl: () => new URL('payment-return.html', setting('SHOP_URL')).href,
  tapReportUrl: new URL('tap/report', setting('PUBLIC_URL')).href,
  records: fileRecords(setting('RECORDS')),
  // Behind another server every request comes from that one, which names whoever has asked it last.
  addressOf: (c) =>
    c.req.header('X-Forwarded-For')?.split(',').at(-1)?.trim() ?? getConnInfo(c).remote.address ?? '',
})

// Whoever asks past the web server before this one could name any address to be counted by.
const hostname = env['HOST'] ?? '127.0.0.1'

setInterval(() => void tidy().catch(console.error), HOUR)
serve({ fetch: server.fetch, hostname, port: Number(env['PORT'] ?? 8080) }, ({ port }) =>
  console.log(`The payment server answers at port ${port}`),
)

function fail(name: string): never {
  console.error(`${name} is missing: docs/payment-server.md tells what it is.`)
  process.exit(1)
}
