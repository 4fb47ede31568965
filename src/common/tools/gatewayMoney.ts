import { inUnits, smallestUnitRate } from './currencyUnits.ts'

export type GatewayName = 'stripe' | 'paypal' | 'tap' | 'razorpay'

/** Dinars without odd thousandths: the last digit has to be 0. */
const toTheCent = (currency: string) => Math.min(smallestUnitRate(currency), 100)

const rates: Readonly<Record<GatewayName, (currency: string) => number>> = {
  stripe: (currency) => (/^MGA$/i.test(currency) ? 1 : toTheCent(currency)),
  paypal: (currency) => (/^(HUF|JPY|TWD)$/i.test(currency) ? 1 : toTheCent(currency)),
  tap: smallestUnitRate,
  razorpay: toTheCent,
}

/** How many of the smallest amounts that a gateway takes make one: 100 for cents, 1 where it wants whole forints. */
export function payableRate(gateway: GatewayName, currency: string): number {
  return rates[gateway](currency)
}

/**
 * What a gateway takes of an amount: 635 of 635.25 forints. The app asks for no more, and the payment server is content with
 * it.
 */
export function payableAt(gateway: GatewayName, amount: number, currency: string): number {
  const rate = payableRate(gateway, currency)
  // Shops can keep hundredths also of what has none.
  const finest = Math.max(smallestUnitRate(currency), 100)
  return Math.floor((inUnits(amount, finest) * rate) / finest) / rate
}
