/*
 * Answers the catalogue part of the REST API: products, categories, tags, attributes with their
 * terms, and variations. Most handlers follow one path: read the query, build and filter a list,
 * then let `answerPage` cut the page and turn its entries into replies. `formOf` carries origin
 * and version into those replies, so names that differ between versions are settled there. Fixed
 * paths such as `categories` don't clash with a product id, because the id pattern takes digits
 * only.
 */
import type { Context, Hono } from 'hono'
import { Refusal } from '../../../server/http/Refusal.ts'
import type { Product } from '../../content/index.ts'
import { countWith, findProducts, findVariations } from '../findProducts.ts'
import { escapeHtml } from '../html.ts'
import { answerPage } from '../http/paging.ts'
import { Query } from '../http/Query.ts'
import { picture } from '../replies/picture.ts'
import { productReply, type Form } from '../replies/product.ts'
import { variationReply } from '../replies/variation.ts'
import type { Shop } from '../Shop.ts'
import { originOf } from './asker.ts'

/** The catalogue of the REST API. Both versions answer; they differ in a few names. */
export function productRoutes(app: Hono, shop: Shop): void {
  app.get('/wp-json/wc/:version/products', (c) => {
    const query = new Query(c.req.url)
    const form = formOf(c)
    const products = findProducts(shop, query, form.version)
    return answerPage(c, query, products, (product) => productReply(shop, product, form))
  })

  app.get('/wp-json/wc/:version/products/categories', (c) => {
    const query = new Query(c.req.url)
    const without = new Set(query.ids('exclude'))
    // An empty `parent` means no filter, while `0` asks for the top level, since a category
    // without a parent counts as 0.
    const parent = query.text('parent')
    // The position is noted before filtering and sorting, so `menu_order` tells the place in the
    // catalogue. The third category keeps 3 even if its name puts it first in the reply.
    const list = shop.catalogue.categories
      .map((category, index) => {
        const count = shop.index.categoryCounts.get(category.id) ?? 0
        return { category, count, menu_order: index + 1 }
      })
      .filter(({ category, count }) => !without.has(category.id) && (count > 0 || !query.flag('hide_empty')))
      .filter(({ category }) => parent === '' || String(category.parent ?? 0) === parent)
      .toSorted((one, other) => one.category.name.localeCompare(other.category.name))
    const { version, origin } = formOf(c)
    const { timeZone } = shop.catalogue.shop
    return answerPage(c, query, list, ({ category, count, menu_order }) => {
      const name = escapeHtml(category.name)
      // The picture's name is taken out of the rest because the versions label it differently:
      // `title` in version 2, `name` in version 3. The picture's id is derived from the category,
      // so category 12 gets 1200. A category without a picture gets `null` instead.
      const { name: title, ...image } = picture(category.picture, {
        id: category.id * 100,
        name,
        origin,
        date: new Date(Date.UTC(2026, 0, 1)),
        timeZone,
      })
      return {
        id: category.id,
        name,
        slug: category.slug,
        parent: category.parent ?? 0,
        description: escapeHtml(category.description),
        display: 'default',
        image: category.picture ? { ...image, ...(version === 2 ? { title } : { name: title }) } : null,
        menu_order,
        count,
      }
    })
  })

  app.get('/wp-json/wc/:version/products/tags', (c) => {
    const query = new Query(c.req.url)
    // Counts are worked out from the catalogue's products on each request. Tags without products
    // stay in the list unless `hide_empty` is set.
    const list = shop.catalogue.tags
      .map((tag) => ({
        id: tag.id,
        name: escapeHtml(tag.name),
        slug: tag.slug,
        description: escapeHtml(tag.description ?? ''),
        count: shop.catalogue.products.filter(({ tags }) => tags.includes(tag.id)).length,
      }))
      .filter(({ count }) => count > 0 || !query.flag('hide_empty'))
      .toSorted((one, other) => one.name.localeCompare(other.name))
    return answerPage(c, query, list, (tag) => tag)
  })

  app.get('/wp-json/wc/:version/products/attributes', (c) =>
    c.json(
      shop.catalogue.attributes.map(({ id, name, slug }) => ({
        id,
        name,
        slug,
        type: 'select',
        order_by: 'menu_order',
        has_archives: false,
      })),
    ),
  )

  app.get('/wp-json/wc/:version/products/attributes/:id/terms', (c) => {
    const query = new Query(c.req.url)
    // Ids are compared as text, so `7` matches but `07` doesn't.
    const attribute = shop.catalogue.attributes.find(({ id }) => String(id) === c.req.param('id'))
    if (!attribute) throw new Refusal(404, 'woocommerce_rest_taxonomy_invalid', 'Taxonomy does not exist.')
    // By name, whatever the order that the owner gave them: that one is told as `menu_order`.
    const list = attribute.terms
      .map((term, index) => ({ term, count: countWith(shop, attribute.slug, term), menu_order: index + 1 }))
      .filter(({ count }) => count > 0 || !query.flag('hide_empty'))
      .toSorted((one, other) => one.term.name.localeCompare(other.term.name))
    // `menu_order` was numbered before empty terms were removed, so the numbers may have gaps.
    return answerPage(c, query, list, ({ term, count, menu_order }) => ({
      id: term.id,
      name: escapeHtml(term.name),
      slug: term.slug,
      description: term.description ?? '',
      menu_order,
      count,
    }))
  })

  app.get('/wp-json/wc/:version/products/:id{[0-9]+}/variations', (c) => {
    const query = new Query(c.req.url)
    const form = formOf(c)
    const product = shop.products.get(Number(c.req.param('id')))
    // An unknown product, or one without variations of its own, gives an empty page rather than a
    // 404. The check also narrows the type, so that `findVariations` can be called.
    if (product?.type !== 'variable') return answerPage(c, query, [], () => undefined)
    return answerPage(c, query, findVariations(product, query), (variation) =>
      variationReply(shop, product, variation, form),
    )
  })

  app.get('/wp-json/wc/v3/variations', (c) => {
    const query = new Query(c.req.url)
    // This path has no version in it, and `formOf` would fall back to 2, so 3 is set by hand.
    const form: Form = { origin: originOf(c), version: 3 }
    // Gathers matching variations across the products. The product travels with its variation,
    // because the reply needs both.
    const found = [...shop.products.values()].flatMap((product) =>
      product.type === 'variable'
        ? findVariations(product, query).map((variation) => ({ product, variation }))
        : [],
    )
    return answerPage(c, query, found, ({ product, variation }) =>
      variationReply(shop, product, variation, form),
    )
  })

  app.get('/wp-json/wc/:version/products/:id{[0-9]+}', (c) => {
    const product = productOf(shop, c)
    // A draft is answered with its id and status alone. The app can thus tell it from an unknown
    // id, which gives 404, without seeing what is still unpublished.
    const isDraft = shop.drafts.has(product.id)
    return c.json(isDraft ? { id: product.id, status: 'draft' } : productReply(shop, product, formOf(c)))
  })
}

function formOf(c: Context): Form {
  return {
    origin: originOf(c),
    version: c.req.param('version') === 'v3' ? 3 : 2,
  }
}

function productOf(shop: Shop, c: Context): Product {
  // A product in draft is found here too, so callers have to check `shop.drafts` themselves.
  const product = shop.products.get(Number(c.req.param('id')))
  if (!product) throw new Refusal(404, 'woocommerce_rest_product_invalid_id', 'Invalid ID.')
  return product
}
