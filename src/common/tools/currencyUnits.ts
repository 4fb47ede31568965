const WHOLE = 'BIF CLP DJF GNF ISK JPY KMF KRW PYG RWF UGX VND VUV XAF XOF XPF'.split(' ')
const THOUSANDTHS = 'BHD IQD JOD KWD LYD OMR TND'.split(' ')

/**
 * How many of its smallest units make one, as ISO 4217 has it: 100 for most currencies. The app and the payment server count
 * by this list, so it never changes. `Intl` has another one in each version: newer ones know no hundredths of forints.
 */
export function smallestUnitRate(currency: string): number {
  const code = currency.toUpperCase()
  if (WHOLE.includes(code)) return 1
  return THOUSANDTHS.includes(code) ? 1000 : 100
}

/** Without the noise of binary fractions, which could turn a half down: 0.3 for 0.1 + 0.2. */
export function exact(amount: number): number {
  return Number(amount.toFixed(6))
}

/** How many units an amount comes to. */
export function inUnits(amount: number, rate: number): number {
  return Math.round(exact(amount * rate))
}
