import { ShopError } from '@/common/http/ShopError'
import { isRecord, record } from '@/common/tools/read'
import { readAmount } from '@/common/tools/readAmount'
import { readCountryStates } from '@/entities/Country'
import type { WooCommerceAPI } from './WooCommerceAPI'

export function countryServices(api: WooCommerceAPI) {
  return {
    getCountries: () => api.askRouteForList('api/plumo_user/get_countries'),

    async getStatesByCountryId(countryCode: string) {
      const query = { country_code: countryCode }
      return readCountryStates(await api.askRouteForList('api/plumo_user/get_states', { query }))
    },

    async getCurrencyRate(): Promise<Record<string, number>> {
      const currencies = await api.askRoute('api/plumo_user/get_currency_rates')
      if (!isRecord(currencies)) throw new ShopError('broken')
      return Object.fromEntries(
        Object.entries(currencies).map(([code, currency]) => [code.toUpperCase(), readRate(currency)]),
      )
    },
  }
}

/**
 * One invalid rate rejects the whole list: the others can't be trusted either. The shop writes 0 for a currency that
 * needs no conversion.
 */
function readRate(currency: unknown): number {
  const rate = readAmount(record(currency).rate)
  if (rate < 0) throw new ShopError('broken')
  return rate || 1
}
