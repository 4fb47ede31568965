import { expect, it, vi } from 'vitest'
import { ShopError } from '@/common/http/ShopError'
import { LocationResult } from '@/entities/LocationResult'
import { Prediction } from '@/entities/Prediction'
import { Services } from '@/services/Services'
import { PlaceModel } from './PlaceModel'

it('has the address of the place that shows, whatever comes late or fails', async () => {
  const answers: { resolve: (found: LocationResult) => void; reject: (reason: unknown) => void }[] = []
  Services.install({
    getAddressAt: () => new Promise((resolve, reject) => answers.push({ resolve, reject })),
    getNearbyPlaces: async () => [],
  })
  const place = new PlaceModel()
  place.moveTo({ lat: 1, lng: 1 })
  answers[0]?.resolve(new LocationResult({ city: 'First' }))
  await vi.waitFor(() => expect(place.address.value?.city).toBe('First'))

  place.startMoving()
  expect(place.address.value).toBeUndefined()
  place.moveTo({ lat: 2, lng: 2 })
  place.moveTo({ lat: 3, lng: 3 })
  answers[2]?.resolve(new LocationResult({ city: 'Third' }))
  answers[1]?.resolve(new LocationResult({ city: 'Second' }))
  await vi.waitFor(() => expect(place.address.value?.city).toBe('Third'))

  place.moveTo({ lat: 4, lng: 4 })
  answers[3]?.reject(new Error('no line'))
  await vi.waitFor(() => expect(place.address.message).toBeDefined())
  expect(place.address.value).toBeUndefined()
})

it('goes to the chosen place once somebody says where that is', async () => {
  let isOnline = false
  Services.install({
    getAddressAt: async (latLng) => new LocationResult({ latLng, city: `City ${latLng.lat}` }),
    getNearbyPlaces: async () => [],
    getAutoCompletePlaces: async (description, _, near) =>
      near?.lat === 1 ? [new Prediction({ description })] : [],
    getPlaceDetail: async (place) => {
      if (!isOnline) throw new ShopError('offline')
      return new Prediction({ ...place, lat: '7', lng: '7' })
    },
  })
  const place = new PlaceModel()
  place.moveTo({ lat: 1, lng: 1 })
  await place.search.type('Harbour')
  place.choose((await place.search.findFirst()) ?? expect.fail('nothing found'))
  expect([place.search.term, place.search.isOpen]).toEqual(['Harbour', false])
  await vi.waitFor(() => expect(place.address.message).toBeDefined())
  expect(place.address.value).toBeUndefined()

  isOnline = true
  place.retry()
  await vi.waitFor(() => expect(place.address.value?.city).toBe('City 7'))
  expect(place.center).toEqual({ lat: 7, lng: 7 })
})
