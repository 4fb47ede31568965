import { advancedSettings, type Currency } from '@/common/config'
import { exact, inUnits } from './currencyUnits'

/** Worth of one unit of the shop's currency, by currency code. */
export type CurrencyRates = Readonly<Record<string, number>>

/** What a product and a variation have in common. */
export interface Priced {
  price?: number
  regularPrice?: number
  salePrice?: number
  onSale?: boolean
  shownTax?: number
}

function currencyOf(code: string | Currency | undefined): Currency {
  if (typeof code === 'object') return code
  return (
    advancedSettings.Currencies.findLast((currency) => currency.currencyCode === code) ??
    advancedSettings.DefaultCurrency
  )
}

/** 1 for a currency whose rate isn't known. */
export function rateOf(code: string, rates: CurrencyRates | undefined): number {
  const rate = rates?.[code.toUpperCase()]
  return Number.isFinite(rate) ? Number(rate) : 1
}

interface Form {
  /** A currency, or the code of one that the shop has. */
  currency?: string | Currency | undefined
  /** For what is charged: it shows cents even in shops that hide them. */
  isExact?: boolean
}

/** The text of a price: converted, grouped, with the symbol of its currency. */
export function getCurrencyFormatted(
  price: number,
  rates?: CurrencyRates,
  { currency: code, isExact }: Form = {},
): string {
  const currency = currencyOf(code)
  const value = price * rateOf(currency.currencyCode, rates)
  return withSymbol(written(value, digitsOf([value], currency, isExact)), currency)
}

function withSymbol(number: string, { symbol, symbolBeforeTheNumber }: Currency): string {
  return symbolBeforeTheNumber ? symbol + number : number + symbol
}

/** The decimals of amounts that stand below each other. */
function digitsOf(values: readonly number[], currency: Currency, isExact = false): number {
  const { decimalDigits } = currency
  const isWhole = (value: number) => Math.abs(value - Number(value.toFixed(decimalDigits))) < 0.001
  return isExact && !values.every(isWhole) ? Math.log10(currency.smallestUnitRate) : decimalDigits
}

/** Writes a number as "1,234.50". `Intl` does the same, but its first use holds up the start of a slow phone by 200 ms. */
function written(value: number, digits: number): string {
  const unit = 10 ** digits
  const [whole = '', fraction] = (inUnits(value, unit) / unit).toFixed(digits).split('.')
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, ',')
  return fraction === undefined ? grouped : `${grouped}.${fraction}`
}

/**
 * Writes the amounts of a bill so that the rounded texts still add up: each row takes over the rounding error of the
 * rows above it. Discounts are negative.
 */
export function getBillFormatted(
  amounts: readonly number[],
  rates?: CurrencyRates,
  { currency: code, isExact }: Form = {},
): string[] {
  const currency = currencyOf(code)
  const values = amounts.map((amount) => amount * rateOf(currency.currencyCode, rates))
  const digits = digitsOf(values, currency, isExact)
  const unit = 10 ** digits
  let due = 0
  let billed = 0
  return values.map((value) => {
    due += value
    const row = inUnits(due, unit) - billed
    billed += row
    const text = withSymbol(written(Math.abs(row) / unit, digits), currency)
    // In right-to-left text the minus sign would jump to the other side. These characters keep it with its number.
    return row < 0 ? text.replace(/^\S+/, '\u2066−$&\u2069') : text
  })
}

/** An amount of the shop's money as it can be paid: 8.63 for 8.6292. */
export function payable(amount: number): number {
  return smallestUnits(amount) / advancedSettings.DefaultCurrency.smallestUnitRate
}

/** The same without the part of a cent, for what is given: 8.62. The next whole cent would be more than there is. */
export function wholePayable(amount: number): number {
  const unit = advancedSettings.DefaultCurrency.smallestUnitRate
  return Math.floor(exact(amount * unit)) / unit
}

/** An amount of the shop's money as gateways count it: 1999 for 19.99. */
export function smallestUnits(amount: number): number {
  return inUnits(amount, advancedSettings.DefaultCurrency.smallestUnitRate)
}

/**
 * The number to show: the price now (`onSale`), or the one that a sale strikes out. A sale that is only planned doesn't
 * count.
 */
export function getPriceProductValue(product: Priced, { onSale = false } = {}): number | undefined {
  if (onSale) return (product.onSale ? product.salePrice : undefined) ?? product.price
  return product.regularPrice ?? product.price
}

/** The text of a product's price; empty when it has none. */
export function getPriceProduct(
  product: Priced,
  rates?: CurrencyRates,
  currency?: string,
  { onSale = false } = {},
): string {
  const price = getPriceProductValue(product, { onSale })
  if (price === undefined) return ''
  return getCurrencyFormatted(price * (1 + (product.shownTax ?? 0)), rates, { currency })
}
