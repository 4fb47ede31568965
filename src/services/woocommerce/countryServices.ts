import { ShopError } from '@/common/http/ShopError'
import { isRecord, list, record } from '@/common/tools/read'
import { readAmount } from '@/common/tools/readAmount'
import { keptAnswer } from '../keptAnswer'
import type { WooCommerceAPI } from './WooCommerceAPI'

export function countryServices(api: WooCommerceAPI) {
  return {
    async getCountries() {
      return list(await keptAnswer('countries', () => api.askRouteForList('api/plumo_user/get_countries')))
    },

    async getStatesByCountryId(countryCode: string) {
      const query = { country_code: countryCode }
      const ask = () => api.askRouteForList('api/plumo_user/get_states', { query })
      return list(await keptAnswer(`states of ${countryCode}`, ask))
    },

    async getCurrencyRate(): Promise<Record<string, number>> {
      const ask = async () => {
        const currencies = await api.askRoute('api/plumo_user/get_currency_rates')
        readRates(currencies)
        return currencies
      }
      return readRates(await keptAnswer('currency rates', ask))
    },
  }
}

function readRates(currencies: unknown): Record<string, number> {
  if (!isRecord(currencies)) throw new ShopError('broken')
  return Object.fromEntries(
    Object.entries(currencies).map(([code, currency]) => [code.toUpperCase(), readRate(currency)]),
  )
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
