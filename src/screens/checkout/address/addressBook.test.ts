import { beforeEach, expect, it } from 'vitest'
import { openStorage } from '@/common/storage'
import { Address } from '@/entities/Address'
import { addressBook } from './addressBook'

const mill = new Address({
  firstName: 'Ann',
  address1: '3 Mill Lane',
  city: 'London',
  postcode: 'SE1',
  company: 'Flat 2',
  address2: 'Block B',
  state: 'LDN',
  country: 'GB',
  phone: '1',
})
const streets = async () => (await addressBook.load()).map(({ address1 }) => address1)

beforeEach(() => openStorage('address').remove('data'))

it.each<[string, Partial<Address>, isNew: boolean]>([
  ['another person there', { firstName: 'Bob', phone: '2' }, false],
  ['another street', { address1: '4 Mill Lane' }, true],
  ['the same street of another town', { city: 'Leeds' }, true],
  ['the same town of another state', { state: 'KY' }, true],
  ['another postcode', { postcode: 'SE2' }, true],
])('has a place once: %s', async (_, change, isNew) => {
  await addressBook.save(mill)
  const other = new Address({ ...mill, ...change })
  expect(await addressBook.save(other)).toBe(isNew)
  expect(await streets()).toEqual(isNew ? [other.address1, mill.address1] : [mill.address1])
})

it('gives back all of an address, and forgets one alone', async () => {
  const quay = new Address({ ...mill, address1: '12 Quayside' })
  await Promise.all([addressBook.save(mill), addressBook.save(quay)])
  expect((await addressBook.load())[1]).toMatchObject({ ...mill })
  await addressBook.remove(quay)
  expect(await streets()).toEqual(['3 Mill Lane'])
})
