import { expect, it, vi } from 'vitest'
import { localStorageKeys } from '@/common/config'
import { openStorage } from '@/common/storage'
import { Address } from '@/entities/Address'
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
  vi.stubGlobal('fetch', async () => Response.json([]))
  const countries = ['AE', 'OM'].map((code) => ({ country_id: code, iso_code_2: code, status: '1' }))
  await openStorage('vendelo').set(localStorageKeys.countries, countries)
  const form = new AddressForm()
  await form.open(new Address({ country: 'VN', state: 'SG', ...known }))
  expect(form.address).toMatchObject({ country, state })
})
