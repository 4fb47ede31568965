import { expect, test } from 'vitest'
import { priceLimits } from './priceLimits'

test.each([
  ['dirhams', 1450, 1, [0, 2, 3, 5, 10, 15, 20, 30, 50, 100, 150, 200, 300, 500, 1000]],
  ['dinars', 8.5, 1, [0, 1, 2, 3, 5]],
  ['yen', 30_000, 1, [0, 50, 100, 150, 200, 300, 500, 1000, 1500, 2000, 3000, 5000, 10_000, 15_000, 20_000]],
  ['dirhams that are read as euros', 100, 0.25, [0, 4, 8, 12, 20, 40, 60, 80]],
])('offers round limits in %s', (_, highest, rate, limits) => {
  expect(priceLimits(highest, rate)).toEqual(limits)
})
