import { localStorageKeys } from '@/common/config'
import { printLog } from '@/common/log'
import { store } from '@/common/storage'
import { loadStatesByCountry } from '@/common/tools/loadStatesByCountry'
import { Services } from '@/services/Services'
import { type Country, type CountryState, readCountries, readCountryStates } from './entities/Country'

/** Asks the shop where it delivers to, for the checkout to know at once. */
export async function keepCountries(): Promise<readonly unknown[]> {
  const countries = await Services.getCountries()
  await store('vendelo').set(localStorageKeys.countries, countries)
  return countries
}

/** The countries that the shop delivers to: as kept on the device, else as the shop answers now. */
export async function loadCountries(): Promise<Country[]> {
  const kept = readCountries(await store('vendelo').get(localStorageKeys.countries))
  return kept.length > 0 ? kept : readCountries(await keepCountries())
}

/** The states of a country: from the app's own list, else from the shop. Many countries have none. */
export async function loadStates(country: Country): Promise<CountryState[]> {
  const own = readCountryStates(await loadStatesByCountry(country.id))
  if (own.length > 0) return own
  try {
    return readCountryStates(await Services.getStatesByCountryId(country.id))
  } catch (error) {
    printLog(`[loadStates] ${country.id}: ${String(error)}`)
    return []
  }
}
