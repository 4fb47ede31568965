import { isRecord, list, record, text } from '@/common/tools/read'
import { timeLocales } from '@/common/tools/timeLocales'

export interface CountryState {
  readonly code: string
  readonly name: string
}

export class Country {
  /** The code of two letters. */
  readonly code: string = ''
  readonly name: string = ''

  constructor(fields: Partial<Country> = {}) {
    Object.assign(this, fields)
  }

  /** A country of which only the code is known. */
  static fromConfig(code: string): Country {
    return new Country({ code, name: countryName(code) })
  }

  static fromOpencartJson(json: unknown): Country {
    const from = record(json)
    return new Country({ code: text(from.iso_code_2) ?? '', name: text(from.name) ?? '' })
  }
}

/** The country's name in the current language; the code itself when it is none. */
export function countryName(code: string): string {
  try {
    return new Intl.DisplayNames(timeLocales(), { type: 'region' }).of(code) ?? code
  } catch {
    return code
  }
}

/** The countries of the shop's list that it delivers to; all of them where it delivers nothing, such as downloads. */
export function readCountries(json: unknown): Country[] {
  const countries = list(json)
  const served = countries.filter((country) => record(country).status === '1')
  return (served.length > 0 ? served : countries).map(Country.fromOpencartJson)
}

/** States of the shop or of a built-in file, where some are a plain name. Those without a code are left out. */
export function readCountryStates(json: unknown): CountryState[] {
  return list(json).flatMap((state) => {
    const from = isRecord(state) ? state : { code: state, name: state }
    const code = text(from.code)
    return code ? { code, name: text(from.name) ?? code } : []
  })
}
