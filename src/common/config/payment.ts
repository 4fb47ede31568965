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
  /** The web checkout runs inside the app. */
  NativeOnePageCheckout: boolean
  /** The shop's checkout page by language. */
  CheckoutPageSlug: Readonly<Record<string, string>>
  EnableCreditCard: boolean
  /** A new order's status is set on the shop afterwards. */
  UpdateOrderStatus: boolean
  EnableRefundCancel: boolean
}

export const paymentSettings: Readonly<PaymentSettings> = {
  DefaultCountryISOCode: 'VN',
  DefaultStateISOCode: 'SG',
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

/** A gateway takes the orders whose payment method has its id, while it is enabled. */
interface Gateway {
  paymentMethodId: string
  enabled: boolean
}

/** A gateway whose secret stays on the shop's payment server: the app knows only that server. */
interface RelayedGateway extends Gateway {
  serverEndpoint: string
}

const relay = (name: string) => (shop.paymentServerUrl ? `${shop.paymentServerUrl}/${name}` : '')

export const paypalSettings: Readonly<RelayedGateway> = {
  serverEndpoint: relay('paypal'),
  paymentMethodId: 'paypal',
  enabled: true,
}

/** PayPal sends the shopper to one of these; the payment page closes there, so nothing is served. */
export const paypalReturnUrl: string = new URL('paypal/return', shopUrl).href
export const paypalCancelUrl: string = new URL('paypal/cancel', shopUrl).href

export const tapSettings: Readonly<RelayedGateway> = {
  serverEndpoint: relay('tap'),
  paymentMethodId: 'tap',
  enabled: true,
}

/** Tap sends the shopper here after the payment; nothing is served. */
export const tapRedirectUrl: string = new URL('tap/return', shopUrl).href
/** Tap reports the outcome here. */
export const tapPostUrl: string = new URL('tap/report', shopUrl).href

export interface StripeSettings extends RelayedGateway {
  publishableKey: string
  apiUrl: string
  /** Where a bank's check of the card ends. */
  returnUrl: string
}

export const stripeSettings: Readonly<StripeSettings> = {
  serverEndpoint: relay('stripe'),
  publishableKey: shop.stripePublishableKey,
  apiUrl: shop.stripeUrl,
  enabled: true,
  paymentMethodId: 'stripe',
  returnUrl: new URL('stripe/return', shopUrl).href,
}

export interface RazorpaySettings extends Gateway {
  keyId: string
  enabledNativePayment: boolean
}

export const razorpaySettings: Readonly<RazorpaySettings> = {
  keyId: shop.razorpayKeyId,
  paymentMethodId: 'razorpay',
  enabled: true,
  enabledNativePayment: true,
}

export const mercadoPagoSettings: Readonly<Gateway> = {
  paymentMethodId: 'woo-mercado-pago-basic',
  enabled: true,
}

export const paymentIconTable: Readonly<Record<string, string>> = {
  paypal: 'assets/icons/payment/paypal.png',
  stripe: 'assets/icons/payment/stripe.png',
  razorpay: 'assets/icons/payment/razorpay.png',
  tap: 'assets/icons/payment/tap.png',
}
