import { loadStatesByCountry } from '@/common/tools/loadStatesByCountry'
import { type Country, type CountryState, readCountries, readCountryStates } from '@/entities/Country'
import { Services } from '@/services/Services'

/** The countries that the shop delivers to. */
export async function loadCountries(): Promise<Country[]> {
  return readCountries(await Services.getCountries())
}

/** The states of a country: from the app's own list, else from the shop. Many countries have none. */
export async function loadStates({ code }: Country): Promise<CountryState[]> {
  const own = readCountryStates(await loadStatesByCountry(code))
  return own.length > 0 ? own : readCountryStates(await Services.getStatesByCountryId(code))
}
