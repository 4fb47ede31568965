import { makeAutoObservable, observableRef, reaction, runInAction } from 'mobx'
import { paymentSettings } from '@/common/config'
import { printLog } from '@/common/log'
import { S } from '@/messages/S'
import { Address } from '@/entities/Address'
import { withoutPostcodes, withoutStates } from '@/entities/addressRules'
import { Country, countryName, type CountryState } from '@/entities/Country'
import type { User } from '@/entities/User'
import { loadCountries, loadStates } from '@/models/countries'
import { latest } from '@/models/tools/latest'
import { all, email, required } from '@/kit/form/checks'
import { FormModel, type Checks } from '@/kit/form/FormModel'
import { countryCodes } from './countryCodes'

/** An address as it is being typed, with the countries and states to choose from. */
export class AddressForm {
  readonly fields = new FormModel(new Address(), () => this.#checks())
  /** Absent until somebody needs another one than the address has. */
  countries: readonly Country[] | undefined = undefined
  /** Absent while they are on their way; empty for a country where any text will do. */
  states: readonly CountryState[] | undefined = undefined
  /** There is something to show. */
  isReady = false

  /** The address as it came, before anybody typed. */
  #known = new Address()
  #startStates = latest()
  #countriesAsked: Promise<void> | undefined
  /** Countries or states didn't come. */
  #lacksSome = false

  constructor() {
    makeAutoObservable(
      this,
      { fields: false, countries: observableRef, states: observableRef },
      { autoBind: true },
    )
    // The shop would still see the old place on the map.
    reaction(
      () => isElsewhere(this.address, this.#known),
      (isNew) => isNew && this.fields.set('mapUrl', undefined),
    )
  }

  /** Begins with an address, or with the shopper's name in the shop's own country. */
  async open(
    address: Address | undefined,
    { firstName, lastName, email }: Partial<User> = {},
  ): Promise<void> {
    const { DefaultCountryISOCode: country, DefaultStateISOCode: state } = paymentSettings
    this.#take(address ?? new Address({ firstName, lastName, email, country, state }))
    this.isReady = true
    await (this.address.isValid ? this.#loadStates() : this.loadCountries())
  }

  /** Nobody has to wait until a slow shop has named them. */
  loadCountries(): Promise<void> {
    return (this.#countriesAsked ??= this.#askCountries())
  }

  /** Asks again for the countries and states that didn't come. */
  retry(): void {
    if (!this.#lacksSome) return
    this.#lacksSome = false
    this.#countriesAsked = this.#askCountries()
  }

  #goWithout = (error: unknown): [] => {
    printLog(`[checkout] no countries or states: ${String(error)}`)
    this.#lacksSome = true
    return []
  }

  async #askCountries(): Promise<void> {
    const countries = await loadCountries().catch(this.#goWithout)
    runInAction(() => {
      const known = countries.length > 0 ? countries : countryCodes.map(Country.fromConfig)
      const [first, ...others] = known
      this.countries = known
      if (this.country) void this.#loadStates()
      // An address that has a street keeps its country: a shopper from a country without delivery has to see why.
      else if (first && (others.length === 0 || !this.address.address1)) this.setCountry(first.code)
    })
  }

  /** A new object after each change. */
  get address(): Address {
    return this.fields.values
  }

  get country(): Country | undefined {
    const { country } = this.address
    if (!this.countries) return country ? Country.fromConfig(country) : undefined
    return this.countries.find(({ code }) => code === country)
  }

  get needsState(): boolean {
    return !withoutStates.has(this.address.country ?? '')
  }

  /** The name of an address's state, as far as it is known: the states are those of the form's country. */
  stateName({ country, state }: Address): string | undefined {
    return (country === this.country?.code && this.states?.find(({ code }) => code === state)?.name) || state
  }

  /** Sorted by their names in the shopper's language. */
  get countryOptions(): { value: string; label: string }[] {
    return (this.countries ?? (this.country ? [this.country] : []))
      .map(({ code, name }) => ({ value: code, label: countryName(code) || name }))
      .toSorted((one, other) => one.label.localeCompare(other.label))
  }

  /** The state of another country would send the order astray. */
  setCountry(country: string): void {
    if (country === this.address.country) return
    this.fields.set('country', country)
    this.fields.set('state', '')
    void this.#loadStates()
  }

  /** Takes over what another source knows of the address. What that leaves out stays. */
  fill(known: Partial<Address>): void {
    this.#take(new Address({ ...this.address, ...known }))
    void this.#loadStates()
    void this.loadCountries()
  }

  #take(address: Address): void {
    this.#known = address
    this.fields.values = address
  }

  #checks(): Checks<Address> {
    const { country, states = [] } = this
    const isKnown = (state?: string) =>
      state ? states.length === 0 || states.some(({ code }) => code === state) : !this.needsState
    return {
      firstName: required(S.firstNameIsRequired),
      lastName: required(S.lastNameIsRequired),
      phone: required(S.phoneIsRequired),
      email: all(required(S.emailIsRequired), email(S.invalidEmail)),
      country: () => (country ? undefined : S.countryIsRequired),
      state: (state) => (isKnown(state) ? undefined : S.stateIsRequired),
      city: required(S.cityIsRequired),
      address1: required(S.streetIsRequired),
      postcode: withoutPostcodes.has(country?.code ?? '') ? undefined : required(S.zipCodeIsRequired),
    }
  }

  async #loadStates(): Promise<void> {
    const isWanted = this.#startStates()
    this.states = undefined
    const states = this.country ? await loadStates(this.country).catch(this.#goWithout) : []
    if (!isWanted()) return
    runInAction(() => {
      this.states = states
      const { state } = this.address
      // Map services give some states by name, not by code.
      const known = states.find(({ code, name }) => [code, name].includes(state ?? ''))
      if (known && known.code !== state) this.#take(new Address({ ...this.address, state: known.code }))
    })
  }
}

/** Whether it is another place. Maps leave out some parts of an address: whoever adds them means the same one. */
function isElsewhere(address: Address, known: Address): boolean {
  return (['address1', 'postcode', 'city', 'state', 'country'] as const).some(
    (part) => known[part] && address[part] !== known[part],
  )
}
