/*
 * Stands in for outside services under `/outside`: parcel tracking, posts under a hashtag and
 * avatars. Tracking reads the shop's orders and needs an account, while the other routes are open.
 * Avatars are drawn on request from a name, so no picture has to be stored for anyone.
 */
import type { Context, Hono } from 'hono'
import { text } from '../../../server/http/read.ts'
import { Refusal } from '../../../server/http/Refusal.ts'
import { hashtagPictures } from '../../content/hashtag.ts'
import { displayName } from '../accounts.ts'
import { escapeHtml } from '../html.ts'
import type { PlacedOrder } from '../orders.ts'
import type { Shop } from '../Shop.ts'
import { accountInHeader } from './asker.ts'

/** Parcels, a hashtag and pictures of people: small services of others, each below `/outside`. */
export function outsideRoutes(app: Hono, shop: Shop): void {
  app.get('/outside/trackings', (c) => {
    const account = accountInHeader(shop, c)
    const order = shop.orders.get(Number(c.req.query('order_id')))
    // For a signed-in account, an order that doesn't exist and one that belongs to others give the
    // same 404, so the reply doesn't reveal which ids are in use. Without an account it is 401.
    if (!account || !order || !concerns(order, account.id)) {
      throw new Refusal(account ? 404 : 401, 'no_tracking', 'Sorry, you are not allowed to view this order.')
    }
    const { tracking } = order
    // An order that hasn't been given a parcel is no error: the count is 0 and the list empty.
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
    // This `text` hides the imported function of the same name within the handler.
    const text = `<b>${escapeHtml(post.by)}</b> ${escapeHtml(post.words)}`
    return c.html(`<!doctype html><meta name="viewport" content="width=device-width"><title>${escapeHtml(post.by)}</title>
<body style="max-width:480px;margin:auto;font:16px/1.5 sans-serif"><img src="${post.picture}" alt="" style="width:100%"><p style="padding:0 16px">${text}</p>`)
  })

  app.get('/outside/avatars/avatars/:size/:file', (c) => drawAvatar(shop, c))
}

/** Who ordered, or sells a part of it. */
function concerns({ customer, lines }: PlacedOrder, id: number): boolean {
  // One line is enough here, unlike for changing an order's status.
  return customer === id || lines.some(({ product }) => product.vendor === id)
}

/** Initials on a colour that stays the same for a person. */
function drawAvatar(shop: Shop, c: Context) {
  const email = (c.req.param('file') ?? '').replace(/\.png$/, '')
  // Only the stored email is put in lower case, so the file name has to arrive that way.
  const known = [...shop.customers.values()].find((customer) => customer.email.toLowerCase() === email)
  // The name on a staff document comes first, then the customer's, then the address itself. `||`
  // also skips an empty staff name.
  const name =
    text(shop.cloud.documents.find(`staff/${email}`)?.['name']) || (known ? displayName(known) : email)
  // Takes the first letter of the first two words: `mary-ann lee` gives `MA`. Spreading a word
  // splits it by code points, so a character outside the basic range isn't cut in half.
  const initials = name
    .split(/[\s.@_-]+/)
    .slice(0, 2)
    .map((word) => [...word][0]?.toUpperCase())
    .join('')
  // A phone number has no picture.
  if (!/\p{L}/u.test(initials)) return c.notFound()
  // Starts at 7 and stays below 360. `A` has code 65, so 7 * 31 + 65 = 282. For `AB` it goes on:
  // 282 * 31 + 66 = 8808, which leaves 168.
  const hue = [...name].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 360, 7)
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96"><path fill="hsl(${hue} 45% 42%)" d="M0 0h96v96H0z"/><text x="48" y="50" fill="#fff" font-family="sans-serif" font-size="36" text-anchor="middle" dominant-baseline="central">${escapeHtml(initials)}</text></svg>`
  return c.body(svg, 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'public, max-age=86400' })
}
