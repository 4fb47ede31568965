import { serve } from '@hono/node-server'
import { joinAddress } from '../../src/common/http/address.ts'
import { HOUR } from '../../src/common/tools/milliseconds.ts'
import { createPaymentServer } from './createPaymentServer.ts'
import { fileRecords } from './fileRecords.ts'
import { basic } from './gateway.ts'
import { visitorOf } from './visitorOf.ts'

/** What the environment has to say. A gateway that isn't used needs no secret. */
const { env } = process
const setting = (name: string) => env[name] || fail(name)

/** The address of a file there, whether the setting ends in "/" or not. */
const addressAt = (name: string, file: string) => new URL(joinAddress(setting(name), file)).href
// A setting that is missing shows now, not with the first payment.
const returnUrl = addressAt('SHOP_URL', 'payment-return.html')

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
  returnUrl: () => returnUrl,
  tapReportUrl: addressAt('PUBLIC_URL', 'tap/report'),
  records: fileRecords(setting('RECORDS')),
  visitorOf,
})

// What comes past the web server before this one could be read on its way.
const hostname = env['HOST'] ?? '127.0.0.1'

setInterval(() => void tidy().catch(console.error), HOUR)
serve({ fetch: server.fetch, hostname, port: Number(env['PORT'] ?? 8080) }, ({ port }) =>
  console.log(`The payment server answers at port ${port}`),
)

function fail(name: string): never {
  console.error(`${name} is missing: docs/payment-server.md tells what it is.`)
  process.exit(1)
}
