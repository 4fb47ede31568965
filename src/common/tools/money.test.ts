import { expect, test } from 'vitest'
import { advancedSettings } from '@/common/config'
import { withSettings } from '@/common/config/withSettings'
import { getBillFormatted, getCurrencyFormatted, getPriceProduct } from './money'

const dollar = {
  symbol: '$',
  decimalDigits: 2,
  symbolBeforeTheNumber: true,
  currency: 'US Dollar',
  currencyCode: 'USD',
  smallestUnitRate: 100,
}

test('a price is converted, rounded, grouped and written with the symbol of its currency', async () => {
  const rates = { USD: 0.5, EUR: 2 }
  const cases: [price: number, currency: string | undefined, text: string][] = [
    [1234.5, undefined, '1,235 AED'],
    [99, 'AED', '99 AED'],
    [-3, 'AED', '-3 AED'],
    [100, 'USD', '$50.00'],
    [2468.01, 'USD', '$1,234.01'],
    // The shop has a rate for the euro, but doesn't offer it.
    [100, 'EUR', '100 AED'],
  ]
  await withSettings({ advancedSettings: { Currencies: [advancedSettings.DefaultCurrency, dollar] } }, () => {
    for (const [price, currency, text] of cases) {
      expect([price, getCurrencyFormatted(price, rates, { currency })]).toEqual([price, text])
    }
  })
})

test('the amounts of a bill add up as they are written', async () => {
  const bill = [995, -99.5, -0.1, 44.77]
  await withSettings({ advancedSettings: { Currencies: [advancedSettings.DefaultCurrency, dollar] } }, () => {
    const less = (text: string) => `\u2066−${text}\u2069`
    expect(getBillFormatted(bill)).toEqual(['995 AED', `${less('99')} AED`, `${less('1')} AED`, '45 AED'])
    expect(getCurrencyFormatted(bill.reduce((sum, amount) => sum + amount))).toBe('940 AED')
    const dollars = getBillFormatted(bill, { USD: 0.27 }, { currency: 'USD' })
    // What is charged shows its cents, in all rows or in none.
    expect([
      getBillFormatted([10, 4.25], {}, { isExact: true }),
      getBillFormatted([10, 4], {}, { isExact: true }),
    ]).toEqual([
      ['10.00 AED', '4.25 AED'],
      ['10 AED', '4 AED'],
    ])
    expect(dollars).toEqual(['$268.65', less('$26.86'), less('$0.03'), '$12.09'])
  })
})

test('a sale counts only while it runs', () => {
  const onSale = { price: 80, regularPrice: 100, salePrice: 80, onSale: true }
  const planned = { price: 100, regularPrice: 100, salePrice: 80, onSale: false }
  const now = { onSale: true }
  expect([getPriceProduct(onSale, {}, 'AED', now), getPriceProduct(onSale)]).toEqual(['80 AED', '100 AED'])
  expect([getPriceProduct(planned, {}, 'AED', now), getPriceProduct({})]).toEqual(['100 AED', ''])
})
