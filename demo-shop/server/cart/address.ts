import { record, text } from '../../../server/http/read.ts'
import { Refusal } from '../../../server/http/Refusal.ts'
import type { Address } from '../../content/index.ts'
import { isEmail } from '../isEmail.ts'
import type { Shop } from '../Shop.ts'

const fields = [
  ['first_name', 'firstName'],
  ['last_name', 'lastName'],
  ['company', 'company'],
  ['address_1', 'street'],
  ['address_2', 'street2'],
  ['city', 'city'],
  ['state', 'state'],
  ['postcode', 'postcode'],
  ['country', 'country'],
  ['email', 'email'],
  ['phone', 'phone'],
] as const

const required = [
  ['firstName', 'First name'],
  ['lastName', 'Last name'],
  ['country', 'Country / Region'],
  ['street', 'Street address'],
  ['city', 'Town / City'],
  ['phone', 'Phone'],
  ['email', 'Email address'],
] as const

/** Others have states, too, and do without. */
const needState = new Set(['IN', 'US'])

export function readAddress(sent: unknown): Address | undefined {
  const values = record(sent)
  if (Object.keys(values).length === 0) return undefined
  return Object.fromEntries(fields.map(([key, name]) => [name, text(values[key])])) as unknown as Address
}

/** All texts, the empty ones too. A shipping address has no e-mail. */
export function addressReply(address: Address | undefined, kind: 'billing' | 'shipping') {
  return Object.fromEntries(
    fields
      .filter(([key]) => kind === 'billing' || key !== 'email')
      .map(([key, name]) => [key, address?.[name] ?? '']),
  )
}

export function checkBilling(shop: Shop, address: Address | undefined): Address {
  for (const [name, label] of required) {
    if (!address?.[name]) throw refuse(`Billing ${label} is a required field.`)
  }
  const country = shop.catalogue.countries.find(({ code }) => code === address?.country)
  if (!country) throw refuse(`'${address?.country}' is not a valid country code.`)
  const { state } = address ?? {}
  if (!state && needState.has(country.code)) throw refuse('Billing State is a required field.')
  if (state && country.states.length > 0 && !country.states.some((one) => isState(one, state))) {
    throw refuse(
      `Billing State / County is not valid. Please enter one of the following: ${country.states.map(({ name }) => name).join(', ')}`,
    )
  }
  if (!isEmail(address?.email ?? '')) throw refuse('Invalid billing email address')
  return address as Address
}

function isState({ code, name }: { code: string; name: string }, written = ''): boolean {
  return [code, name].some((one) => one.toLowerCase() === written.toLowerCase())
}

function refuse(message: string): Refusal {
  return new Refusal(400, 'woocommerce_rest_invalid_address', message)
}
