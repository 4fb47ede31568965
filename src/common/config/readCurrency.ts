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

/** `example` shows how an amount of nothing is written: "$0.00", "0 AED". Without one it is written as in English. */
export function readCurrency(currencyCode: string, example: string): Currency {
  const english = new Intl.NumberFormat('en-US', { style: 'currency', currency: currencyCode })
  const [, before = '', digits = '', after = ''] =
    /^(\D*)0(?:[.,](0+))?(\D*)$/.exec(example || english.format(0)) ?? []
  return {
    symbol: before || after,
    decimalDigits: digits.length,
    symbolBeforeTheNumber: before !== '',
    currency: new Intl.DisplayNames('en', { type: 'currency' }).of(currencyCode) ?? currencyCode,
    currencyCode,
    smallestUnitRate: 10 ** (english.resolvedOptions().maximumFractionDigits ?? 2),
  }
}
