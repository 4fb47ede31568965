/*
 * Serves the app's layout as JSON, either as written or with products placed in its sections, and
 * also answers product lists by category. `fill` turns the settings of a section into search
 * terms, and `shelf` runs them through the same product search and reply as the REST API.
 */
import type { Context, Hono } from 'hono'
import { record, records, text, type Json } from '../../../server/http/read.ts'
import { writeLayout } from '../Changes.ts'
import { findProducts } from '../findProducts.ts'
import { Query } from '../http/Query.ts'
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

/** The layout of the app, and the same with its products filled in. */
export function layoutRoutes(app: Hono, shop: Shop): void {
  app.get('/wp-content/uploads/:file{config_[a-z]+\\.json}', (c) => {
    // Cuts the language out of the file name: `config_en.json` gives `en`.
    const language = c.req.param('file').slice('config_'.length, -'.json'.length)
    return c.json(writeLayout(shop.changes, originOf(c), language))
  })

  app.get('/wp-json/wc/v2/plumo/cache', (c) => {
    const layout = writeLayout(shop.changes, originOf(c), c.req.query('lang') ?? 'en')
    // The filled sections come after the spread, so they replace the plain ones. `VerticalLayout`
    // is added only if the layout has one.
    return c.json({
      ...layout,
      HorizonLayout: records(layout['HorizonLayout']).map((section) => fill(shop, section, c)),
      ...('VerticalLayout' in layout && { VerticalLayout: fill(shop, record(layout['VerticalLayout']), c) }),
    })
  })

  app.get('/wp-json/wc/v2/plumo/category/cache', (c) => {
    const ids = new Query(c.req.url).ids('categoryIds')
    // The reply is an object keyed by category id, so an id asked for twice appears once.
    return c.json(Object.fromEntries(ids.map((id) => [id, shelf(shop, { category: String(id) }, 20, c)])))
  })
}

function fill(shop: Shop, section: Json, c: Context): Json {
  // Other sections, such as banners or menus, pass through untouched.
  if (!shelves.has(text(section['layout']))) return section
  // `saleOff` implies `on_sale`, even when the section doesn't set `onSale`.
  const wanted = {
    category: text(section['category']),
    tag: text(section['tag']),
    ...(section['featured'] === true && { featured: 'true' }),
    ...((section['onSale'] === true || section['layout'] === 'saleOff') && { on_sale: 'true' }),
  }
  return { ...section, data: shelf(shop, wanted, Number(section['limit'] ?? 10), c) }
}

function shelf(shop: Shop, wanted: Record<string, string>, size: number, c: Context) {
  // `Query` reads a whole address, so the terms are written as one. `URLSearchParams` escapes
  // them.
  const query = new Query(`${originOf(c)}?${new URLSearchParams({ status: 'publish', ...wanted })}`)
  const form = { origin: originOf(c), version: 3 } as const
  return findProducts(shop, query, form.version)
    .slice(0, size)
    .map((product) => productReply(shop, product, form))
}
