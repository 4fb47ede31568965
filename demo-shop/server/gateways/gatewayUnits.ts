const whole = 'BIF CLP DJF GNF JPY KMF KRW PYG RWF VND VUV XAF XOF XPF'

/**
 * How many units of a gateway make one, as its own documentation lists them. The app has a list of its own: with the same
 * one no test would notice a mistake there.
 */
const units = {
  stripe: { whole: `${whole} MGA`, thousandths: 'BHD JOD KWD OMR TND' },
  razorpay: { whole: `${whole} ISK UGX`, thousandths: 'BHD IQD JOD KWD OMR TND' },
  paypal: { whole: 'HUF JPY TWD', thousandths: '' },
  tap: { whole: '', thousandths: 'BHD JOD KWD OMR' },
}

export function unitsOf(gateway: keyof typeof units, currency: string): number {
  const { whole, thousandths } = units[gateway]
  if (whole.includes(currency)) return 1
  return thousandths.includes(currency) ? 1000 : 100
}

/** Whether a gateway that counts in units takes so many: dinars end in 0, and what has lost its hundredths in 00. */
export function isWhole(gateway: 'stripe' | 'razorpay', amount: number, currency: string): boolean {
  const rate = unitsOf(gateway, currency)
  const step = gateway === 'stripe' && /^(ISK|UGX)$/.test(currency) ? 100 : Math.max(rate / 100, 1)
  return amount % step === 0
}

/** "635.25 HUF" */
export function unitsText(gateway: keyof typeof units, amount: number, currency: string): string {
  const rate = unitsOf(gateway, currency)
  return `${(amount / rate).toFixed(Math.log10(rate))} ${currency}`
}
