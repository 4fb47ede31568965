import { record, text, type JsonRecord } from '@/common/tools/read'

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
    const from = record(json)
    return new Address({
      firstName: text(from.first_name),
      lastName: text(from.last_name),
      email: text(from.email),
      company: text(from.company),
      address1: text(from.address_1),
      address2: text(from.address_2),
      city: text(from.city),
      state: text(from.state),
      country: text(from.country),
      phone: text(from.phone),
      postcode: text(from.postcode),
      mapUrl: text(from.mapUrl),
    })
  }

  /** Enough for a checkout; many countries have no postcodes. */
  get isValid(): boolean {
    const { firstName, lastName, email, address1, city, state, country, phone } = this
    return [firstName, lastName, email, address1, city, state, country, phone].every(Boolean)
  }

  toJson(): JsonRecord {
    const { email, ...encodable } = this.toJsonEncodable()
    return { ...encodable, mapUrl: this.mapUrl ?? null, ...(email ? { email } : {}) }
  }

  /** The form of the list of saved addresses. */
  toJsonEncodable(): Record<string, string | null> {
    return {
      first_name: this.firstName ?? null,
      last_name: this.lastName ?? null,
      address_1: this.address1 ?? '',
      address_2: this.address2 ?? '',
      company: this.company ?? '',
      city: this.city ?? null,
      state: this.state ?? null,
      country: this.country ?? null,
      email: this.email ?? null,
      phone: this.phone ?? null,
      postcode: this.postcode ?? null,
    }
  }
}
