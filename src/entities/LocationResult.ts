import type { Position } from '@/common/readPosition'
import { list, number, record, text, texts } from '@/common/tools/read'

/** An address that a map knows for a place. */
export class LocationResult {
  readonly latLng: Position = { lat: 0, lng: 0 }
  /** Street and number; empty where there is no street. */
  readonly formattedAddress: string = ''
  readonly city: string = ''
  readonly state: string = ''
  /** The code of two letters. */
  readonly country: string = ''
  readonly postalCode: string = ''

  constructor(fields: Partial<LocationResult> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown, latLng: Position): LocationResult {
    const parts = list(record(json).address_components).map(record)
    const read = (type: string, form: 'long_name' | 'short_name' = 'long_name') =>
      text(parts.find(({ types }) => texts(types).includes(type))?.[form]) ?? ''
    return new LocationResult({
      latLng,
      formattedAddress: `${read('street_number')} ${read('route')}`.trim(),
      // The larger area is a county or a district in many countries, and no part of an address.
      city: read('locality') || read('postal_town') || read('administrative_area_level_2'),
      state: read('administrative_area_level_1', 'short_name'),
      country: read('country', 'short_name'),
      postalCode: read('postal_code'),
    })
  }
}

/** A place that has a name: a shop, a park. */
export interface NearbyPlace extends Position {
  readonly name: string
}

export function readNearbyPlace(json: unknown): NearbyPlace | undefined {
  const { name, geometry } = record(json)
  const location = record(record(geometry).location)
  const [lat, lng] = [number(location.lat), number(location.lng)]
  return lat === undefined || lng === undefined ? undefined : { name: text(name) ?? '', lat, lng }
}
