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

it.each([
  ['AE', '', true],
  ['QA', '', false],
  ['QA', '00000', true],
])('asks for a postcode where the shop wants one: %s %s', async (country, postcode, isAccepted) => {
  Services.install({ getCountries: async () => [], getStatesByCountryId: async () => [] })
  const form = new AddressForm()
  await form.open(new Address({ ...delft, country, state: 'Any', postcode }))
  expect(form.fields.accept()).toBe(isAccepted)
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

it('has the states after all once the connection is back', async () => {
  const lost = () => Promise.reject(new Error('no line'))
  const states = [{ code: 'DU', name: 'Dubai' }]
  Services.install({ getCountries: lost, getStatesByCountryId: lost })
  const form = new AddressForm()
  await form.open(new Address({ country: 'AE' }))
  await vi.waitFor(() => expect(form.states).toEqual([]))
  Services.install({ getCountries: async () => [], getStatesByCountryId: async () => states })
  form.retry()
  await vi.waitFor(() => expect(form.states).toEqual(states))
})

const noPoint = undefined
it.each<[string, (form: AddressForm) => void, string | undefined]>([
  ['types another street', ({ fields }) => fields.field('address1').onChange('2 Dam'), noPoint],
  ['chooses another country', (form) => form.setCountry('AE'), noPoint],
  [
    'takes a saved address',
    (form) => form.fill(Address.fromJson(new Address(delft).toJsonEncodable())),
    noPoint,
  ],
  [
    'adds what the map left out',
    ({ fields }) => ['2', '26'].forEach((typed) => fields.field('postcode').onChange(typed)),
    'point',
  ],
])('keeps a point on the map for that place alone: somebody %s', async (_, change, mapUrl) => {
  const states = [{ code: 'CA', name: 'California' }]
  Services.install({ getCountries: async () => [], getStatesByCountryId: async () => states })
  const form = new AddressForm()
  await form.open(new Address({ country: 'US' }))
  form.fill({ address1: '1 Dam', city: 'Delft', state: 'California', country: 'US', mapUrl: 'point' })
  await vi.waitFor(() => expect(form.address).toMatchObject({ state: 'CA', mapUrl: 'point' }))
  change(form)
  expect(form.address.mapUrl).toBe(mapUrl)
})
