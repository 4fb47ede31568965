import { afterEach, expect, test, vi } from 'vitest'
import { findOtherCurrency } from './shopCurrency'

afterEach(() => vi.unstubAllGlobals())

test.each([
  ['the same', [{ prices: { currency_code: 'USD' } }], undefined],
  ['another one', [{ prices: { currency_code: 'EUR' } }], /USD.*EUR/],
  ['no product', [], undefined],
  ['a refusal', { code: 'rest_forbidden' }, undefined],
])('what the build says of a currency when the shop names %s', async (_, reply, warning) => {
  vi.stubGlobal('fetch', async () => Response.json(reply))
  const found = findOtherCurrency({ VITE_SHOP_URL: 'https://shop.test', VITE_CURRENCY: 'USD' })
  await (warning ? expect(found).resolves.toMatch(warning) : expect(found).resolves.toBeUndefined())
})
