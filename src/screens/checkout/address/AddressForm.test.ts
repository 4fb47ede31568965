import { expect, it } from 'vitest'
import { Address } from '@/entities/Address'
import { Services } from '@/services/Services'
import { AddressForm } from './AddressForm'

it.each([
  ['begins in the first country of the shop', {}, 'AE', ''],
  [
    'leaves a street in its country, although the shop sends nothing there',
    { address1: '1 Hoi An' },
    'VN',
    'SG',
  ],
])('%s', async (_, known, country, state) => {
  const countries = ['AE', 'OM'].map((code) => ({ country_id: code, iso_code_2: code, status: '1' }))
  Services.install({ getCountries: async () => countries, getStatesByCountryId: async () => [] })
  const form = new AddressForm()
  await form.open(new Address({ country: 'VN', state: 'SG', ...known }))
  expect(form.address).toMatchObject({ country, state })
})

const delft = {
  firstName: 'Ann',
  lastName: 'Lee',
  phone: '050',
  email: "o'brien@example.com",
  address1: '1 Dam',
  city: 'Delft',
  postcode: '2611',
}

it.each([
  ['NL', '', true],
  ['US', '', false],
  ['US', 'CA', true],
])('asks for a state where the shop wants one: %s %s', async (country, state, isAccepted) => {
  Services.install({ getCountries: async () => [], getStatesByCountryId: async () => [] })
  const form = new AddressForm()
  await form.open(new Address({ ...delft, country, state }))
  expect([form.fields.accept(), form.address.isValid]).toEqual([isAccepted, isAccepted])
})

it('lets nobody wait for the list of countries', () => {
  Services.install({ getCountries: () => new Promise(() => {}) })
  const form = new AddressForm()
  void form.open(new Address({ ...delft, country: 'NL' }))
  expect([form.fields.accept(), form.country?.name]).toEqual([true, 'Netherlands'])
})
