import { afterEach, expect, it, vi } from 'vitest'
import { pause } from '@/common/tools/pause'
import { Prediction } from '@/entities/Prediction'
import { Store } from '@/entities/Store'
import { Services } from '@/services/Services'
import { MapModel } from './MapModel'

const store = (name: string, lat?: number) => new Store({ id: name, name, ...(lat && { lat, lng: lat }) })
const place = (name: string, lat: string) =>
  new Prediction({ description: name, placeId: name, lat, lng: lat })
const settle = () => pause()

/** A marketplace that names the stores around a place when the test says so. */
function open(tellPosition: (tell: (lat?: number) => void) => void) {
  const getCurrentPosition = (tell: PositionCallback, refuse: PositionErrorCallback) =>
    tellPosition((lat) =>
      lat === undefined
        ? refuse({ message: 'refused' } as GeolocationPositionError)
        : tell({ coords: { latitude: lat, longitude: lat } } as GeolocationPosition),
    )
  vi.stubGlobal('navigator', { geolocation: { getCurrentPosition } })
  const near = new Map<string, (stores: Store[]) => void>()
  Services.install({
    searchStores: async () => [store('Far', 9), store('Nowhere')],
    getPlaceDetail: async (place) => place,
    getNearbyStores: ({ lat = '' }) => new Promise((answer) => near.set(lat, answer)),
  })
  const map = new MapModel()
  void map.start()
  const shown = () => ({
    stores: map.stores.map(({ name }) => name),
    at: map.center?.lat,
    isLoading: map.found.isLoading,
  })
  return { map, near, shown }
}

afterEach(() => vi.unstubAllGlobals())

it('shows all stores to whoever keeps the position back, and still finds places', async () => {
  const { map, near, shown } = open((tell) => tell())
  await settle()
  expect(shown()).toEqual({ stores: ['Far'], at: 9, isLoading: false })
  void map.choose(place('Harbour', '5'))
  await settle()
  near.get('5')?.([])
  await settle()
  expect(shown()).toEqual({ stores: [], at: 5, isLoading: false })
})

it('shows what was looked for last, in whatever order the answers come', async () => {
  let tellPosition = (_lat?: number) => {}
  const { map, near, shown } = open((tell) => (tellPosition = tell))
  void map.choose(place('Harbour', '5'))
  await settle()
  void map.choose(place('Market', '6'))
  await settle()
  // The shopper answers the phone's question only now.
  tellPosition(1)
  await settle()
  near.get('6')?.([store('Stall', 6.1), store('Shed', 6.2)])
  await settle()
  near.get('5')?.([store('Boat', 5)])
  await settle()
  expect(near.has('1')).toBe(false)
  expect(shown()).toEqual({ stores: ['Stall', 'Shed'], at: 6, isLoading: false })

  map.select(map.stores[1]!)
  expect(shown().at).toBe(6.2)
  void map.searchAround({ lat: 5, lng: 5 })
  await settle()
  near.get('5')?.([store('Boat', 5.1)])
  await settle()
  expect([shown().at, map.selected?.name]).toEqual([5, 'Boat'])
})
