import { decodedText } from '@/common/tools/decodeText'
import { isRecord, text, type JsonRecord } from '@/common/tools/read'
import { readFields, writeFields, type StoredForm } from '@/common/tools/storedFields'
import { withoutStates } from './addressRules'

/** The checkout address; the shop gets it as billing and as shipping address. */
export class Address {
  readonly firstName?: string
  readonly lastName?: string
  readonly email?: string
  readonly company?: string
  /** Street and number. */
  readonly address1?: string
  /** Apartment, block, or a second street line. */
  readonly address2?: string
  readonly city?: string
  /** The state's code. */
  readonly state?: string
  /** The country's code of two letters. */
  readonly country?: string
  readonly phone?: string
  readonly postcode?: string
  /** Where the shopper picked the place on a map. */
  readonly mapUrl?: string

  constructor(fields: Partial<Address> = {}) {
    Object.assign(this, fields)
  }

  /** The shop's form and both stored ones use the same keys. */
  static fromJson(json: unknown): Address {
    return new Address(readFields(json, form))
  }

  /** Enough for a checkout; many countries have no postcodes. */
  get isValid(): boolean {
    const { firstName, lastName, email, address1, city, state, country = '', phone } = this
    const isPlaced = state || withoutStates.has(country)
    return [firstName, lastName, email, address1, city, isPlaced, country, phone].every(Boolean)
  }

  /** Without a blank e-mail address, which the shop would refuse. */
  toJson(): JsonRecord {
    const { email, ...fields } = writeFields(this, form)
    return email ? { ...fields, email } : fields
  }

  /** The form of the list of saved addresses. */
  toJsonEncodable(): JsonRecord {
    const { mapUrl: _, ...fields } = writeFields(this, form)
    return fields
  }
}

/** How an account, an order or a draft holds an address, if it has one. */
export const addressField = {
  read: (json: unknown) => (isRecord(json) ? Address.fromJson(json) : undefined),
  write: (address?: Address) => address?.toJson(),
}

const ofLine = { read: decodedText, write: (line?: string) => line ?? '' }

const form: StoredForm<Address> = {
  firstName: { key: 'first_name', read: decodedText },
  lastName: { key: 'last_name', read: decodedText },
  email: { read: text },
  company: ofLine,
  address1: { key: 'address_1', ...ofLine },
  address2: { key: 'address_2', ...ofLine },
  city: { read: decodedText },
  state: { read: text },
  country: { read: text },
  phone: { read: text },
  postcode: { read: text },
  mapUrl: { read: text },
  isValid: false,
}
