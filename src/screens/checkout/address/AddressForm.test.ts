import { expect, it, vi } from 'vitest'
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

it('asks for the countries only once the address changes, and lets nobody wait for them', async () => {
  const getCountries = vi.fn(() => new Promise<never>(() => {}))
  Services.install({ getCountries, getStatesByCountryId: async () => [] })
  const form = new AddressForm()
  await form.open(new Address({ ...delft, country: 'NL' }))
  expect([form.fields.accept(), form.country?.name, getCountries.mock.calls.length]).toEqual([
    true,
    'Netherlands',
    0,
  ])
  form.fill({ country: 'BE' })
  expect([form.fields.accept(), form.country?.name, getCountries.mock.calls.length]).toEqual([
    true,
    'Belgium',
    1,
  ])
})
