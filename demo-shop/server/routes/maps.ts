/*
 * Answers place searches, place details and geocoding from a fixed list of spots, and draws map
 * tiles with those spots on them. A check for a key stands before the API routes, while the tiles
 * lie outside its path. Coordinates arrive as `lat,lng` text and pass through `placeIn`, which
 * refuses what it can't read.
 */
import type { Hono } from 'hono'
import { Refusal } from '../../../server/http/Refusal.ts'
import { distanceBetween } from '../../../src/common/tools/distance.ts'
import { drawTile } from '../../content/pictures/drawTile.ts'
import { addressOf, nearestTo, spots, type Spot } from '../places.ts'

const base = '/outside/google/maps/api'

/** The part of Google's API that finds places, and the tiles of a map. */
export function mapRoutes(app: Hono): void {
  // Hono runs handlers in the order they are added, so this has to stay above the routes that it
  // guards. The refusal is sent with HTTP status 200, and the reason stands in `status`.
  app.use(`${base}/*`, async (c, next) => {
    if (c.req.query('key')) return next()
    const error_message = 'You must use an API key to authenticate each request to Google Maps Platform APIs.'
    return c.json({ error_message, predictions: [], results: [], status: 'REQUEST_DENIED' })
  })

  app.get(`${base}/place/autocomplete/json`, (c) => {
    const words = (c.req.query('input') ?? '').toLowerCase().trim()
    const { location, radius } = c.req.query()
    // Every text includes an empty one, so without the check for `words` an empty input would
    // suggest all the spots.
    const fitting = words ? spots.filter((spot) => addressOf(spot).toLowerCase().includes(words)) : []
    const found = nearFirst(fitting, location, Number(radius))
    return c.json({
      predictions: found.slice(0, 5).map((spot) => ({
        description: addressOf(spot),
        place_id: spot.id,
        matched_substrings: [{ offset: addressOf(spot).toLowerCase().indexOf(words), length: words.length }],
      })),
      status: found.length > 0 ? 'OK' : 'ZERO_RESULTS',
    })
  })

  app.get(`${base}/place/details/json`, (c) => {
    // Both spellings of the parameter are accepted, and `place_id` wins.
    const wanted = c.req.query('place_id') ?? c.req.query('placeid')
    const spot = spots.find(({ id }) => id === wanted)
    return c.json(spot ? { result: { geometry: geometryOf(spot) }, status: 'OK' } : { status: 'NOT_FOUND' })
  })

  app.get(`${base}/place/nearbysearch/json`, (c) => {
    const place = placeIn(c.req.query('location'))
    return c.json({
      results: nearestTo(place)
        .slice(0, 5)
        .map((spot) => ({
          name: spot.name,
          icon: new URL('/outside/avatars/avatars/60/pin.png', c.req.url).href,
          geometry: geometryOf(spot),
        })),
      status: 'OK',
    })
  })

  app.get(`${base}/geocode/json`, (c) => {
    // The nearest spot answers for any point, however far away it is.
    const [spot] = nearestTo(placeIn(c.req.query('latlng')))
    return c.json({ results: spot ? [geocode(spot)] : [], status: 'OK' })
  })

  app.get('/outside/tiles/:zoom{\\d+}/:column{\\d+}/:file{\\d+\\.svg}', (c) => {
    const { zoom, column, file } = c.req.param()
    // `parseInt` stops at the dot, so `12.svg` gives 12.
    return c.body(drawTile(Number(zoom), Number(column), Number.parseInt(file, 10), spots), 200, {
      'Content-Type': 'image/svg+xml',
      'Cache-Control': 'public, max-age=86400',
    })
  })
}

/** Prefers what lies within a circle, and leaves nothing out. Without a radius, in metres, a place counts for nothing. */
function nearFirst(found: readonly Spot[], location: string | undefined, radius: number): readonly Spot[] {
  // A missing radius arrives as NaN, which `!(radius > 0)` catches and `radius <= 0` would not.
  // The location isn't read in that case, so a malformed one is refused only together with a
  // radius.
  if (!location || !(radius > 0)) return found
  const center = placeIn(location)
  // The distance is in kilometres and the radius in metres. With a radius of 1000, a spot at 0.8
  // km gives 0 and one at 1.2 km gives 1. Sorting is stable, so spots keep their order within both
  // groups.
  const isFar = (spot: Spot) => Number(distanceBetween(spot, center) * 1000 > radius)
  return found.toSorted((one, other) => isFar(one) - isFar(other))
}

function geometryOf({ lat, lng }: Spot) {
  return { location: { lat, lng } }
}

function geocode(spot: Spot) {
  // Takes the short name first, then the long one. Parts with an empty long name are filtered out
  // below, so a spot without a street number simply lacks that component.
  const part = (type: string, [short_name, long_name]: readonly [string, string]) => ({
    types: [type],
    short_name,
    long_name,
  })
  const same = (text: string) => [text, text] as const
  return {
    address_components: [
      part('street_number', same(spot.number)),
      part('route', same(spot.street)),
      part('locality', same(spot.city)),
      part('administrative_area_level_1', spot.state),
      part('country', spot.country),
      part('postal_code', same(spot.postcode)),
    ].filter(({ long_name }) => long_name),
    formatted_address: addressOf(spot),
    geometry: geometryOf(spot),
    place_id: spot.id,
  }
}

function placeIn(written = '') {
  const [lat = Number.NaN, lng = Number.NaN] = written.split(',').map(Number)
  // The sum is NaN as soon as one of the two is. An empty text gives a latitude of 0 but no
  // longitude, and so is refused.
  if (Number.isNaN(lat + lng)) throw new Refusal(400, 'invalid_request', 'Invalid location.')
  return { lat, lng }
}
