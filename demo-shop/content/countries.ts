/*
 * Builds the list of countries, with English names and known states, sorted by name. A string of
 * two-letter codes decides which countries appear; states come from the JSON lists for five of
 * them and from packed strings for three more, and are empty for the rest. All of it is worked out
 * once, when the module loads, so importers share one array.
 */
import ae from '../../public/lib/config/states/state_ae.json' with { type: 'json' }
import de from '../../public/lib/config/states/state_de.json' with { type: 'json' }
import india from '../../public/lib/config/states/state_in.json' with { type: 'json' }
import us from '../../public/lib/config/states/state_us.json' with { type: 'json' }
import vn from '../../public/lib/config/states/state_vn.json' with { type: 'json' }
import type { Country } from './types.ts'

const codes =
  'AE AF AL AM AO AR AT AU AZ BA BD BE BG BH BO BR BY CA CH CI CL CM CN CO CR CU CY CZ DE DK DO DZ EC EE EG ES ET FI FR GB GE GH GR GT HK HN HR HU ID IE IL IN IQ IR IS IT JM JO JP KE KG KH KR KW KZ LA LB LK LT LU LV LY MA MD ME MG MK MM MN MO MT MU MV MX MY MZ NA NG NI NL NO NP NZ OM PA PE PG PH PK PL PR PS PT PY QA RO RS RU RW SA SD SE SG SI SK SN SV SY TH TJ TN TR TW TZ UA UG US UY UZ VE VN YE ZA ZM ZW'

type States = Country['states']

/** The shop must know every state that the app's own lists offer. */
const listed: Record<string, States> = { AE: ae, DE: de, IN: india, US: us, VN: vn }

/** "CODE Name" each; a country that isn't here or above takes any text as its state. */
const others: Record<string, string> = {
  AU: 'ACT Australian Capital Territory|NSW New South Wales|NT Northern Territory|QLD Queensland|SA South Australia|TAS Tasmania|VIC Victoria|WA Western Australia',
  CA: 'AB Alberta|BC British Columbia|MB Manitoba|NB New Brunswick|NL Newfoundland and Labrador|NT Northwest Territories|NS Nova Scotia|NU Nunavut|ON Ontario|PE Prince Edward Island|QC Quebec|SK Saskatchewan|YT Yukon',
  MY: 'JHR Johor|KDH Kedah|KTN Kelantan|KUL Kuala Lumpur|MLK Melaka|NSN Negeri Sembilan|PHG Pahang|PNG Penang|PRK Perak|SBH Sabah|SWK Sarawak|SGR Selangor|TRG Terengganu',
}

const names = new Intl.DisplayNames('en', { type: 'region' })

function statesOf(country: string): States {
  if (listed[country]) return listed[country]
  return (others[country]?.split('|') ?? []).map((state) => {
    // Only the first space parts the code from the name: "NSW New South Wales" gives `NSW` and
    // "New South Wales". A state's code must therefore hold no space itself.
    const space = state.indexOf(' ')
    return { code: state.slice(0, space), name: state.slice(space + 1) }
  })
}

/**
 * Sorting goes by the name and not by the code, so AE stands near the end, as United Arab
 * Emirates.
 */
export const countries: Country[] = codes
  .split(' ')
  .map((code) => ({ code, name: names.of(code) ?? code, states: statesOf(code) }))
  .sort((a, b) => a.name.localeCompare(b.name))
