import type { Context, Hono } from 'hono'
import { hashtagPictures } from '../../content/hashtag.ts'
import { drawTile } from '../../content/pictures/drawTile.ts'
import { displayName } from '../accounts.ts'
import { escapeHtml } from '../html.ts'
import { text } from '../http/read.ts'
import { Refusal } from '../http/Refusal.ts'
import type { PlacedOrder } from '../orders.ts'
import { addressOf, nearestTo, spots, type Spot } from '../places.ts'
import type { Shop } from '../Shop.ts'
import { accountInHeader } from './asker.ts'

const maps = '/outside/google/maps/api'

/** Services of others that a shop leans on, each below `/outside`. */
export function outsideRoutes(app: Hono, shop: Shop): void {
  app.use(`${maps}/*`, async (c, next) => {
    if (c.req.query('key')) return next()
    const error_message = 'You must use an API key to authenticate each request to Google Maps Platform APIs.'
    return c.json({ error_message, predictions: [], results: [], status: 'REQUEST_DENIED' })
  })

  app.get(`${maps}/place/autocomplete/json`, (c) => {
    const words = (c.req.query('input') ?? '').toLowerCase().trim()
    const found = words ? spots.filter((spot) => addressOf(spot).toLowerCase().includes(words)) : []
    return c.json({
      predictions: found.slice(0, 5).map((spot) => ({
        description: addressOf(spot),
        place_id: spot.id,
        matched_substrings: [{ offset: addressOf(spot).toLowerCase().indexOf(words), length: words.length }],
      })),
      status: found.length > 0 ? 'OK' : 'ZERO_RESULTS',
    })
  })

  app.get(`${maps}/place/details/json`, (c) => {
    const wanted = c.req.query('place_id') ?? c.req.query('placeid')
    const spot = spots.find(({ id }) => id === wanted)
    return c.json(spot ? { result: { geometry: geometryOf(spot) }, status: 'OK' } : { status: 'NOT_FOUND' })
  })

  app.get(`${maps}/place/nearbysearch/json`, (c) => {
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

  app.get(`${maps}/geocode/json`, (c) => {
    const [spot] = nearestTo(placeIn(c.req.query('latlng')))
    return c.json({ results: spot ? [geocode(spot)] : [], status: 'OK' })
  })

  app.get('/outside/tiles/:zoom{\\d+}/:column{\\d+}/:file{\\d+\\.svg}', (c) => {
    const { zoom, column, file } = c.req.param()
    return c.body(drawTile(Number(zoom), Number(column), Number.parseInt(file, 10), spots), 200, {
      'Content-Type': 'image/svg+xml',
      'Cache-Control': 'public, max-age=86400',
    })
  })

  app.get('/outside/trackings', (c) => {
    const account = accountInHeader(shop, c)
    const order = shop.orders.get(Number(c.req.query('order_id')))
    if (!account || !order || !concerns(order, account.id)) {
      throw new Refusal(account ? 404 : 401, 'no_tracking', 'Sorry, you are not allowed to view this order.')
    }
    const { tracking } = order
    const trackings = tracking
      ? [
          {
            id: `tracking-${order.id}`,
            tracking_number: tracking.number,
            slug: tracking.carrier,
            order_id: String(order.id),
          },
        ]
      : []
    return c.json({ meta: { code: 200 }, data: { count: trackings.length, trackings } })
  })

  app.get('/outside/instagram/explore/tags/:tag', (c) => {
    const edges = hashtagPictures.map(({ code, picture }) => ({
      node: { shortcode: code, thumbnail_src: new URL(picture, c.req.url).href },
    }))
    return c.json({ graphql: { hashtag: { name: c.req.param('tag'), edge_hashtag_to_media: { edges } } } })
  })

  app.get('/outside/instagram/p/:code', (c) => {
    const post = hashtagPictures.find(({ code }) => code === c.req.param('code'))
    if (!post) throw new Refusal(404, 'no_post', 'Sorry, this page isn’t available.')
    const text = `<b>${escapeHtml(post.by)}</b> ${escapeHtml(post.words)}`
    return c.html(`<!doctype html><meta name="viewport" content="width=device-width"><title>${escapeHtml(post.by)}</title>
<body style="max-width:480px;margin:auto;font:16px/1.5 sans-serif"><img src="${post.picture}" alt="" style="width:100%"><p style="padding:0 16px">${text}</p>`)
  })

  app.get('/outside/avatars/avatars/:size/:file', (c) => drawAvatar(shop, c))
}

/** Who ordered, or sells a part of it. */
function concerns({ customer, lines }: PlacedOrder, id: number): boolean {
  return customer === id || lines.some(({ product }) => product.vendor === id)
}

function geometryOf({ lat, lng }: Spot) {
  return { location: { lat, lng } }
}

function geocode(spot: Spot) {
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
  if (Number.isNaN(lat + lng)) throw new Refusal(400, 'invalid_request', 'Invalid location.')
  return { lat, lng }
}

/** Initials on a colour that stays the same for a person. */
function drawAvatar(shop: Shop, c: Context) {
  const email = (c.req.param('file') ?? '').replace(/\.png$/, '')
  const known = [...shop.customers.values()].find((customer) => customer.email.toLowerCase() === email)
  const name =
    text(shop.cloud.documents.find(`staff/${email}`)?.['name']) || (known ? displayName(known) : email)
  const initials = name
    .split(/[\s.@_-]+/)
    .slice(0, 2)
    .map((word) => word.charAt(0).toUpperCase())
    .join('')
  const hue = [...name].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 360, 7)
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96"><path fill="hsl(${hue} 45% 42%)" d="M0 0h96v96H0z"/><text x="48" y="50" fill="#fff" font-family="sans-serif" font-size="36" text-anchor="middle" dominant-baseline="central">${escapeHtml(initials)}</text></svg>`
  return c.body(svg, 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'public, max-age=86400' })
}
