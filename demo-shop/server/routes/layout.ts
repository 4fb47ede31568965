import type { Context, Hono } from 'hono'
import { drawPicture, uploadedFile } from '../../content/index.ts'
import type { UploadedFile } from '../../content/files.ts'
import { writeLayout } from '../Changes.ts'
import { findProducts } from '../catalogue.ts'
import { Query } from '../http/Query.ts'
import { record, records, text, type Json } from '../http/read.ts'
import { Refusal } from '../http/Refusal.ts'
import { originalOf } from '../replies/picture.ts'
import { productReply } from '../replies/product.ts'
import type { Shop } from '../Shop.ts'
import { originOf } from './asker.ts'

/** Sections of the home page that show products. */
const shelves = new Set([
  'twoColumn',
  'threeColumn',
  'fourColumn',
  'card',
  'staggered',
  'listTile',
  'saleOff',
  'largeCardHorizontalListItems',
  'simpleVerticalListItems',
  'pinterest',
  'list',
  'columns',
])

/** The layout of the app, the same with its products filled in, and the pictures. */
export function layoutRoutes(app: Hono, shop: Shop): void {
  app.get('/wp-content/uploads/:file{config_[a-z]+\\.json}', (c) => {
    const language = c.req.param('file').slice('config_'.length, -'.json'.length)
    return c.json(writeLayout(shop.changes, originOf(c), language))
  })

  app.get('/wp-json/wc/v2/plumo/cache', (c) => {
    const layout = writeLayout(shop.changes, originOf(c), c.req.query('lang') ?? 'en')
    return c.json({
      ...layout,
      HorizonLayout: records(layout['HorizonLayout']).map((section) => fill(shop, section, c)),
      ...('VerticalLayout' in layout && { VerticalLayout: fill(shop, record(layout['VerticalLayout']), c) }),
    })
  })

  app.get('/wp-json/wc/v2/plumo/category/cache', (c) => {
    const ids = new Query(c.req.url).ids('categoryIds')
    return c.json(Object.fromEntries(ids.map((id) => [id, shelf(shop, { category: String(id) }, 20, c)])))
  })

  // What was paid for has addresses of its own.
  app.get('/wp-content/uploads/woocommerce_uploads/*', () => {
    throw new Refusal(403, 'forbidden', 'Sorry, you are not allowed to access this file.')
  })

  app.get('/wp-content/uploads/*', (c) => {
    const path = originalOf(c.req.path)
    const folder = path.split('/').at(-2) ?? ''
    const photo = shop.photos.get(path === c.req.path ? folder : `${folder}-small`) ?? shop.photos.get(folder)
    if (photo) return c.body(photo, 200, { 'Content-Type': 'image/webp' })
    const picture = drawPicture(path)
    const file = picture ? undefined : uploadedFile(c.req.path)
    if (file) return sendFile(c, file)
    if (!picture) throw new Refusal(404, 'rest_no_route', 'There is no such file.')
    return c.body(picture, 200, {
      'Content-Type': 'image/svg+xml',
      'Cache-Control': 'public, max-age=31536000, immutable',
    })
  })
}

/** Whole, or the part that was asked for: players jump about in a film. */
function sendFile(c: Context, { type, body }: UploadedFile): Response {
  const headers = { 'Content-Type': type, 'Accept-Ranges': 'bytes' }
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(c.req.header('Range') ?? '') ?? []
  const start = Number(from ?? 0)
  if (from === undefined || start >= body.length) return c.body(body, 200, headers)
  const end = Math.min(to ? Number(to) : Infinity, body.length - 1)
  return c.body(body.slice(start, end + 1), 206, {
    ...headers,
    'Content-Range': `bytes ${start}-${end}/${body.length}`,
  })
}

function fill(shop: Shop, section: Json, c: Context): Json {
  if (!shelves.has(text(section['layout']))) return section
  const wanted = {
    category: text(section['category']),
    tag: text(section['tag']),
    ...(section['featured'] === true && { featured: 'true' }),
    ...((section['onSale'] === true || section['layout'] === 'saleOff') && { on_sale: 'true' }),
  }
  return { ...section, data: shelf(shop, wanted, Number(section['limit'] ?? 10), c) }
}

function shelf(shop: Shop, wanted: Record<string, string>, size: number, c: Context) {
  const query = new Query(`${originOf(c)}?${new URLSearchParams({ status: 'publish', ...wanted })}`)
  const form = { origin: originOf(c), version: 3 } as const
  return findProducts(shop, query, form.version)
    .slice(0, size)
    .map((product) => productReply(shop, product, form))
}
