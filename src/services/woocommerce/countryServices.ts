import { number, record } from '@/common/tools/read'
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
      const currencies = Object.entries(record(await api.askRoute('api/plumo_user/get_currency_rates')))
      return Object.fromEntries(
        currencies.flatMap(([code, currency]) => {
          const rate = number(record(currency).rate)
          return rate === undefined ? [] : [[code.toUpperCase(), rate || 1]]
        }),
      )
    },
  }
}
