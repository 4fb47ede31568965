import { localStorageKeys } from '@/common/config'
import { printLog } from '@/common/log'
import { openStorage } from '@/common/storage'
import { loadStatesByCountry } from '@/common/tools/loadStatesByCountry'
import { Services } from '@/services/Services'
import { type Country, type CountryState, readCountries, readCountryStates } from '@/entities/Country'

/** Stores the countries that the shop delivers to, so that the checkout needn't wait for them. */
export async function keepCountries(): Promise<void> {
  try {
    await openStorage('vendelo').set(localStorageKeys.countries, await Services.getCountries())
  } catch (error) {
    printLog(`[countries] not kept: ${String(error)}`)
  }
}

/** The countries that the shop delivers to. Rejects when they are neither kept on the device nor to be had. */
export async function loadCountries(): Promise<Country[]> {
  const kept = readCountries(await openStorage('vendelo').get(localStorageKeys.countries))
  return kept.length > 0 ? kept : readCountries(await Services.getCountries())
}

/** The states of a country: from the app's own list, else from the shop. Many countries have none. */
export async function loadStates({ code }: Country): Promise<CountryState[]> {
  const own = readCountryStates(await loadStatesByCountry(code))
  if (own.length > 0) return own
  try {
    return readCountryStates(await Services.getStatesByCountryId(code))
  } catch (error) {
    printLog(`[loadStates] ${code}: ${String(error)}`)
    return []
  }
}
