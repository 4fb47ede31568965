import { shop, shopUrl } from './shop'

export interface PaymentSettings {
  /** Preset in a new shipping address. */
  DefaultCountryISOCode: string
  DefaultStateISOCode: string
  /** The checkout has the shipping step and the order its cost. */
  EnableShipping: boolean
  EnableAddress: boolean
  /** Absent counts as true. */
  EnableCustomerNote?: boolean
  EnableAddressLocationNote: boolean
  EnableReview: boolean
  /** The address form offers the place search. */
  allowSearchingAddress: boolean
  /** Who isn't signed in may check out, on the shop's web checkout. */
  GuestCheckout: boolean
  /** The shop's web checkout replaces the native steps. */
  EnableOnePageCheckout: boolean
  /** Without this and the two above, the web checkout is at `/tarvik-checkout`. It always opens inside the app. */
  NativeOnePageCheckout: boolean
  /** The shop's checkout page by language; the first one counts for all others. */
  CheckoutPageSlug: Readonly<Record<string, string>>
  EnableCreditCard: boolean
  /** A new order's status is set on the shop afterwards. */
  UpdateOrderStatus: boolean
  EnableRefundCancel: boolean
}

export const paymentSettings: Readonly<PaymentSettings> = {
  DefaultCountryISOCode: shop.country,
  DefaultStateISOCode: '',
  EnableShipping: true,
  EnableAddress: true,
  EnableCustomerNote: true,
  EnableAddressLocationNote: false,
  EnableReview: true,
  allowSearchingAddress: true,
  GuestCheckout: true,
  EnableOnePageCheckout: false,
  NativeOnePageCheckout: false,
  CheckoutPageSlug: { en: 'checkout' },
  EnableCreditCard: false,
  UpdateOrderStatus: false,
  EnableRefundCancel: false,
}

interface GatewaySettings {
  enabled: boolean
  /** Takes the orders whose payment method has this in its id: "stripe" also those of "stripe_cc". */
  paymentMethodId: string
  /** Where the shop's payment server answers for it, which keeps the gateway's secret. */
  serverEndpoint: string
}

/** Knows the secrets of the gateways. Without its address the shop's website takes the money. */
export const paymentServerUrl: string = shop.paymentServerUrl

const relay = (name: string) => (paymentServerUrl ? `${paymentServerUrl}/${name}` : '')

/**
 * Where a payment on the page of a gateway or a bank ends. The app closes that page as soon as it comes here; in browsers
 * the address shows an empty page of the app.
 */
export const paymentReturnUrl: string = new URL(`${import.meta.env.BASE_URL}payment-return.html`, shopUrl)
  .href

/** Where that page leaves its whole address in browsers (`localStorage`), for the window of the app that has opened it. */
export const paymentReturnItem = 'payment-return'

export const paypalSettings: Readonly<GatewaySettings> = {
  serverEndpoint: relay('paypal'),
  paymentMethodId: 'paypal',
  enabled: true,
}

export const tapSettings: Readonly<GatewaySettings> = {
  serverEndpoint: relay('tap'),
  paymentMethodId: 'tap',
  enabled: true,
}

interface StripeSettings extends GatewaySettings {
  publishableKey: string
  apiUrl: string
}

export const stripeSettings: Readonly<StripeSettings> = {
  serverEndpoint: relay('stripe'),
  publishableKey: shop.stripePublishableKey,
  apiUrl: shop.stripeUrl,
  enabled: true,
  paymentMethodId: 'stripe',
}

interface RazorpaySettings extends GatewaySettings {
  keyId: string
  /** Where its script comes from. */
  scriptUrl: string
}

export const razorpaySettings: Readonly<RazorpaySettings> = {
  serverEndpoint: relay('razorpay'),
  keyId: shop.razorpayKeyId,
  scriptUrl: `${shop.razorpayUrl}/v1/checkout.js`,
  paymentMethodId: 'razorpay',
  enabled: true,
}

export const paymentIconTable: Readonly<Record<string, string>> = {
  paypal: 'assets/icons/payment/paypal.png',
  stripe: 'assets/icons/payment/stripe.png',
  razorpay: 'assets/icons/payment/razorpay.png',
  tap: 'assets/icons/payment/tap.png',
}
