import { expect, it, vi } from 'vitest'
import { LocationResult } from '@/entities/LocationResult'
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
