import {
  advancedSettings,
  paymentSettings,
  paypalSettings,
  razorpaySettings,
  stripeSettings,
  tapSettings,
} from '@/common/config'
import { payableAt, type GatewayName } from '@/common/tools/gatewayMoney'
import type { JsonRecord } from '@/common/tools/read'
import { S } from '@/messages/S'
import type { Gateway } from './Gateway'

interface GatewayEntry {
  name: GatewayName
  /** Whether orders with this method of the shop are paid here. */
  takes: (methodId: string) => boolean
  /** Whether the build has the addresses and keys that it needs. */
  isReady: () => boolean
  /** Fetches the gateway when a shopper pays with it. */
  load: () => Promise<Gateway>
  /** What the order says of how it was paid, where that isn't the method that the shopper has chosen. */
  paidBy?: () => JsonRecord
}

const stripe = {
  name: 'stripe' as const,
  isReady: () => Boolean(stripeSettings.serverEndpoint && stripeSettings.publishableKey),
  load: async () => (await import('./stripe/stripeGateway')).stripeGateway,
}

/** The first one that takes a method counts. */
const gateways: readonly GatewayEntry[] = [
  {
    // Then every order is paid by card.
    takes: () => paymentSettings.EnableCreditCard,
    ...stripe,
    paidBy: () => ({ payment_method: stripeSettings.paymentMethodId, payment_method_title: S.creditCard }),
  },
  {
    name: 'paypal',
    takes: isMethodOf(paypalSettings),
    isReady: () => Boolean(paypalSettings.serverEndpoint),
    load: async () => (await import('./paypal/paypalGateway')).paypalGateway,
  },
  {
    name: 'tap',
    takes: isMethodOf(tapSettings),
    isReady: () => Boolean(tapSettings.serverEndpoint),
    load: async () => (await import('./tap/tapGateway')).tapGateway,
  },
  { takes: isMethodOf(stripeSettings), ...stripe },
  {
    name: 'razorpay',
    takes: isMethodOf(razorpaySettings),
    isReady: () => Boolean(razorpaySettings.serverEndpoint && razorpaySettings.keyId),
    load: async () => (await import('./razorpay/razorpayGateway')).razorpayGateway,
  },
]

/** Loads the code of all gateways ahead. */
export function fetchGateways(): void {
  for (const { isReady, load } of gateways) if (isReady()) void load().catch(() => undefined)
}

/** The gateway of a method; absent for cash, and for what is paid on the shop's website. */
export function gatewayOf(methodId: string): GatewayEntry | undefined {
  const gateway = gateways.find(({ takes }) => takes(methodId))
  return gateway?.isReady() ? gateway : undefined
}

/** What is charged for a total. Not every gateway takes the last digit, and then it is a little less. */
export function chargeOf(methodId: string | undefined, total: number): number {
  const gateway = methodId === undefined ? undefined : gatewayOf(methodId)
  return gateway ? payableAt(gateway.name, total, advancedSettings.DefaultCurrency.currencyCode) : total
}

function isMethodOf(settings: { paymentMethodId: string; enabled: boolean }) {
  return (methodId: string) =>
    settings.enabled && settings.paymentMethodId !== '' && methodId.includes(settings.paymentMethodId)
}
