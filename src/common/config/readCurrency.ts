import { smallestUnitRate } from '../tools/currencyUnits.ts'

export interface Currency {
  /** Written beside the number as it stands, with its blank. */
  symbol: string
  decimalDigits: number
  symbolBeforeTheNumber: boolean
  /** The name that the currency list shows. */
  currency: string
  /** ISO 4217; also the key of the shop's rates. */
  currencyCode: string
  smallestUnitRate: number
}

const priceOfNothing = /^(\D*)0(?:[.,](0+))?(\D*)$/

/** Whether a text shows how to write prices: a price of 0 with the currency on one side, as "$0.00" or "0 AED". */
export function isPriceExample(text: string): boolean {
  const [, before = '', , after = ''] = priceOfNothing.exec(text) ?? []
  return (before === '') !== (after === '')
}

/** The currency whose prices look like the example, or as in English without a readable one. */
export function readCurrency(currencyCode: string, example: string): Currency {
  const rate = smallestUnitRate(currencyCode)
  const [, before = '', digits = '', after = ''] =
    priceOfNothing.exec(isPriceExample(example) ? example : writeNothing(currencyCode, rate)) ?? []
  return {
    symbol: before || after,
    decimalDigits: digits.length,
    symbolBeforeTheNumber: before !== '',
    currencyCode,
    // On a slow phone the first use of `Intl` takes 200 ms, which the start can do without.
    get currency() {
      return new Intl.DisplayNames('en', { type: 'currency' }).of(currencyCode) ?? currencyCode
    },
    smallestUnitRate: rate,
  }
}

function writeNothing(currency: string, rate: number): string {
  const digits = Math.log10(rate)
  const format = { minimumFractionDigits: digits, maximumFractionDigits: digits }
  return new Intl.NumberFormat('en-US', { style: 'currency', currency, ...format }).format(0)
}
