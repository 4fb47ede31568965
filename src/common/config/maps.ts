import type { Position } from '../readPosition'
import { shop } from './shop'

/** One key for every platform; restrict it to the app. */
export const googleApiKeys = {
  android: shop.googleApiKey,
  ios: shop.googleApiKey,
} as const

/** Base address of place search and geocoding. */
export const googleMapsUrl: string = shop.googleMapsUrl

/** The website that shows the way to a place; phones open it in their maps. */
export const mapsWebsite = 'https://www.google.com'

interface MapSettings {
  /** The address of a map's tiles, with `{z}`, `{x}` and `{y}`. Without it there are no maps. */
  tilesUrl: string
  /** Whom the map names as its maker. */
  credit: string
  /** What maps show until they know better. */
  start: Position
}

export const mapSettings: Readonly<MapSettings> = {
  // The braces of an address that lies on the shop come out encoded.
  tilesUrl: shop.mapTilesUrl.replaceAll('%7B', '{').replaceAll('%7D', '}'),
  credit: shop.mapCredit,
  start: readStart(shop.mapStart),
}

function readStart(written: string): Position {
  const [lat = 0, lng = 0] = written.split(',').map((part) => Number(part) || 0)
  return { lat, lng }
}

/** Shows a place on a map of the web: what the shop gets with an address that was picked on one. */
export const mapLinkUrl = 'https://maps.google.com/maps'
