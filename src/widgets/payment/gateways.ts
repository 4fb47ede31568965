import {
  mercadoPagoSettings,
  paymentSettings,
  paypalSettings,
  razorpaySettings,
  stripeSettings,
  tapSettings,
} from '@/common/config'
import type { CartModel } from '@/models/cart/CartModel'
import type { PaymentMethod } from '@/entities/PaymentMethod'

/** Takes the shopper's money inside the app. */
export interface Gateway {
  /**
   * Lets the shopper pay what the cart costs. Answers the payment's reference, or nothing when no money came. The order
   * is not its business. `id` makes the payment idempotent: it comes again when the app was closed over a payment, whose
   * reference is then the answer if the money was taken.
   */
  pay(cart: CartModel, id: string): Promise<string | undefined>
}

interface GatewayEntry {
  /** Whether orders with this method of the shop are paid here. */
  takes: (methodId: string) => boolean
  /** Fetches the gateway when a shopper pays with it. Without one the shop's website takes the money. */
  load?: () => Promise<Gateway>
}

/** The first one that takes a method counts. */
export const gateways: GatewayEntry[] = [
  { takes: () => paymentSettings.EnableCreditCard },
  { takes: isMethodOf(paypalSettings) },
  { takes: isMethodOf(tapSettings) },
  { takes: isMethodOf(stripeSettings) },
  { takes: isMethodOf(razorpaySettings) },
  { takes: isMethodOf(mercadoPagoSettings) },
]

/** Fetches the gateway of a method; absent for cash, and for what is paid on the shop's website. */
export function gatewayOf({ id }: PaymentMethod): GatewayEntry['load'] {
  return gateways.find(({ takes }) => takes(id))?.load
}

function isMethodOf(settings: { paymentMethodId: string; enabled: boolean }) {
  return (methodId: string) =>
    settings.enabled && settings.paymentMethodId !== '' && methodId.includes(settings.paymentMethodId)
}
