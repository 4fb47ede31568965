import { expect, test } from 'vitest'
import { PriceModel } from './PriceModel'

test.each([
  ['AED', 1450, {}, [0, 2, 3, 5, 10, 15, 20, 30, 50, 100, 150, 200, 300, 500, 1000]],
  ['KWD', 8.5, {}, [0, 1, 2, 3, 5]],
  ['JPY', 30_000, {}, [0, 50, 100, 150, 200, 300, 500, 1000, 1500, 2000, 3000, 5000, 10_000, 15_000, 20_000]],
  ['EUR', 100, { EUR: 0.25 }, [0, 4, 8, 12, 20, 40, 60, 80]],
])('offers round limits in %s for prices up to %d', (currencyCode, highest, currencyRate, limits) => {
  const model = new PriceModel({ currencyCode, currencyRate })
  model.highest.value = highest
  expect(model.limits).toEqual(limits)
})
