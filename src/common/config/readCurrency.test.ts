import { expect, test } from 'vitest'
import { readCurrency } from './readCurrency'

test.each([
  ['EUR', '0.00 €', { symbol: ' €', decimalDigits: 2, symbolBeforeTheNumber: false, smallestUnitRate: 100 }],
  ['AED', '0 AED', { symbol: ' AED', decimalDigits: 0, symbolBeforeTheNumber: false, smallestUnitRate: 100 }],
  ['CHF', 'Fr. 0.00', { symbol: 'Fr. ', decimalDigits: 2, symbolBeforeTheNumber: true }],
  ['JPY', '', { symbol: '¥', decimalDigits: 0, symbolBeforeTheNumber: true, smallestUnitRate: 1 }],
  // Newer versions of `Intl` know no hundredths of them.
  ['HUF', '', { symbol: 'HUF\u00a0', decimalDigits: 2, symbolBeforeTheNumber: true, smallestUnitRate: 100 }],
  ['USD', '9.99 $', { symbol: '$', decimalDigits: 2, symbolBeforeTheNumber: true }],
])('prices in %s are written like "%s"', (code, example, expected) => {
  expect(readCurrency(code, example)).toMatchObject(expected)
})
