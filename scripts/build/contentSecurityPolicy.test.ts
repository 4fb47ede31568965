import { expect, test } from 'vitest'
import { contentSecurityPolicy } from './contentSecurityPolicy'

const self = "'self'"

test.each<[what: string, env: Record<string, string>, answers: string, scripts: string]>([
  ['the shop alone, at its own address', { VITE_SHOP_URL: '', VITE_CONFIG_URL: 'lib/config.json' }, self, ''],
  [
    'a shop and a blog elsewhere',
    { VITE_SHOP_URL: 'https://shop.example/de', VITE_BLOG_URL: 'https://blog.example:8443/' },
    `${self} https://shop.example https://blog.example:8443`,
    '',
  ],
  [
    'cards that are paid in the app',
    { VITE_STRIPE_PUBLISHABLE_KEY: 'pk_1', VITE_PAYMENT_SERVER_URL: 'https://pay.example/v1' },
    `${self} https://pay.example https://api.stripe.com`,
    '',
  ],
  [
    'the chat of a project',
    { VITE_FIREBASE_PROJECT_ID: 'quay' },
    `${self} https://identitytoolkit.googleapis.com https://securetoken.googleapis.com https://firestore.googleapis.com https://quay-default-rtdb.firebaseio.com`,
    ' https://www.google.com/recaptcha/ https://www.gstatic.com/recaptcha/',
  ],
  [
    "Razorpay's sheet",
    { VITE_RAZORPAY_KEY_ID: 'rzp_1' },
    `${self} https://api.razorpay.com https://lumberjack.razorpay.com`,
    ' https://checkout.razorpay.com',
  ],
])('%s: only their addresses answer and run scripts', (_, env, answers, scripts) => {
  const policy = contentSecurityPolicy(env, ['https://shop.example/code/']).split('; ')
  expect(policy).toContain(`connect-src ${answers}`)
  expect(policy).toContain(`script-src https://shop.example/code/ 'wasm-unsafe-eval'${scripts}`)
})
