import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import { paymentSettings } from '@/common/config'
import { printLog } from '@/common/log'
import { isEmail } from '@/common/tools/text'
import { checkoutTexts } from '@/messages/checkoutTexts'
import { S } from '@/messages/S'
import { loadCountries, loadStates } from '@/models/countries'
import { Address } from '@/entities/Address'
import { Country, countryName, type CountryState } from '@/entities/Country'
import type { User } from '@/entities/User'
import { latest } from '@/models/tools/latest'
import { countryCodes, withoutPostcodes } from './countryCodes'

export type AddressField = Exclude<keyof Address, 'isValid' | 'toJson' | 'toJsonEncodable' | 'mapUrl'>

/** An address as it is being typed. What is wrong with it shows from the first try to go on. */
export class AddressForm {
  /** Another one after each change. */
  address = new Address()
  countries: readonly Country[] = []
  /** Absent while they are on their way; empty for a country where any text will do. */
  states: readonly CountryState[] | undefined = undefined
  /** There is something to show. */
  isReady = false
  /** The shopper has tried to go on with something wrong. */
  private isRefused = false

  #startStates = latest()

  constructor() {
    makeAutoObservable(
      this,
      { address: observableRef, countries: observableRef, states: observableRef },
      { autoBind: true },
    )
  }

  /** Begins with an address, or with the shopper's name in the shop's own country. */
  async open(
    address: Address | undefined,
    { firstName, lastName, email }: Partial<User> = {},
  ): Promise<void> {
    const { DefaultCountryISOCode: country, DefaultStateISOCode: state } = paymentSettings
    this.address = address ?? new Address({ firstName, lastName, email, country, state })
    this.isReady = true
    const countries = await loadCountries().catch((error: unknown) => {
      printLog(`[checkout] no countries: ${String(error)}`)
      return []
    })
    runInAction(() => {
      this.countries = countries.length > 0 ? countries : countryCodes.map(Country.fromConfig)
      const [only, ...others] = this.countries
      if (this.country) void this.#loadStates()
      else if (only && others.length === 0) this.setCountry(only.id)
    })
  }

  get country(): Country | undefined {
    return this.countries.find(({ id, code }) => [id, code].includes(this.address.country ?? ''))
  }

  get state(): string | undefined {
    return this.address.state
  }

  /** By their names in the shopper's language. */
  get countryOptions(): { value: string; label: string; code: string }[] {
    return this.countries
      .map(({ id, code, name }) => ({ value: id, label: countryName(code) || name, code }))
      .toSorted((one, other) => one.label.localeCompare(other.label))
  }

  set(field: AddressField, value: string): void {
    this.address = new Address({ ...this.address, [field]: value })
  }

  /** The state of another country would send the order astray. */
  setCountry(country: string): void {
    if (country === this.address.country) return
    this.address = new Address({ ...this.address, country, state: '' })
    void this.#loadStates()
  }

  /** What the shopper has to mend in a field. */
  problemOf(field: AddressField): string | undefined {
    return this.isRefused ? this.#check(field) : undefined
  }

  /** Whether the order can go there. */
  accept(): boolean {
    const isRight = fields.every((field) => this.#check(field) === undefined)
    this.isRefused = !isRight
    return isRight
  }

  #check(field: AddressField): string | undefined {
    const { address, country, states = [] } = this
    if (field === 'country') return country ? undefined : S.countryIsRequired
    if (field === 'postcode' && withoutPostcodes.has(country?.code ?? '')) return undefined
    const value = address[field]
    if (!value) return required[field]?.()
    if (field === 'email' && !isEmail(value)) return checkoutTexts.invalidEmail
    const isForeign = field === 'state' && states.length > 0 && !states.some(({ code }) => code === value)
    return isForeign ? S.stateIsRequired : undefined
  }

  async #loadStates(): Promise<void> {
    const isWanted = this.#startStates()
    this.states = undefined
    const states = this.country ? await loadStates(this.country) : []
    if (isWanted()) runInAction(() => (this.states = states))
  }
}

const required: { readonly [Field in AddressField]?: () => string } = {
  firstName: () => S.firstNameIsRequired,
  lastName: () => S.lastNameIsRequired,
  phone: () => S.phoneIsRequired,
  email: () => S.emailIsRequired,
  state: () => S.stateIsRequired,
  city: () => S.cityIsRequired,
  address1: () => S.streetIsRequired,
  postcode: () => S.zipCodeIsRequired,
}

const fields: readonly AddressField[] = ['country', ...(Object.keys(required) as AddressField[])]
