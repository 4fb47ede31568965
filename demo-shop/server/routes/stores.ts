/*
 * Answers requests for marketplace stores, their products and their reviews, and lets a seller add
 * a product. Handlers pick stores from the catalogue by name, id or distance, then have
 * `dokanStore` or `wcfmStore` shape the reply for the extension that the address belongs to.
 * Products come from `shop.products` instead, because a vendor's new product is put there, with
 * its id in `shop.drafts`. Those two are the shared state: `productsOf` leaves drafts out, while a
 * vendor's own list keeps them.
 */
import type { Context, Hono } from 'hono'
import { readBody } from '../../../server/http/body.ts'
import { number, records, text, type Json } from '../../../server/http/read.ts'
import { Refusal } from '../../../server/http/Refusal.ts'
import { distanceBetween } from '../../../src/common/tools/distance.ts'
import type { Product, SimpleProduct, Store } from '../../content/index.ts'
import type { Account } from '../accounts.ts'
import { localTime } from '../dates.ts'
import { answerPage } from '../http/paging.ts'
import { Query } from '../http/Query.ts'
import { invalidParameter } from '../http/refusals.ts'
import { productReply, type Form } from '../replies/product.ts'
import { dokanStore, reviewsOf, wcfmStore } from '../replies/store.ts'
import type { Shop } from '../Shop.ts'
import { accountInHeader, originOf } from './asker.ts'

/** The marketplace: the stores in the words of either extension, and what a vendor does. */
export function storeRoutes(app: Hono, shop: Shop): void {
  const { stores } = shop.catalogue
  // Without a search the words are empty, and since every string includes the empty one, the full
  // list comes back.
  const found = (query: Query) => {
    const words = query.text('search').trim().toLowerCase()
    return stores.filter(({ name }) => name.toLowerCase().includes(words))
  }

  app.get('/wp-json/dokan/v1/stores', (c) => {
    const query = new Query(c.req.url)
    return answerPage(c, query, found(query), (store) => dokanStore(shop, store, originOf(c)))
  })

  app.get('/wp-json/dokan/v1/stores/:id', (c) => c.json(dokanStore(shop, storeOf(shop, c), originOf(c))))

  app.get('/wp-json/dokan/v1/stores/:id/products', (c) =>
    answerPage(c, new Query(c.req.url), productsOf(shop, storeOf(shop, c).id), (product) =>
      productReply(shop, product, formOf(c)),
    ),
  )

  app.get('/wp-json/dokan/v1/stores/:id/reviews', (c) =>
    answerPage(c, new Query(c.req.url), reviewsOf(shop, storeOf(shop, c)), (review) => ({
      id: review.id,
      author: {
        id: 0,
        name: review.author,
        email: review.email,
        avatar: `${originOf(c)}/outside/avatars/avatars/96/${encodeURIComponent(review.author)}.png`,
      },
      title: '',
      content: review.text,
      product_id: review.product,
      approved: true,
      date: localTime(review.date, shop.catalogue.shop.timeZone),
      rating: review.rating,
    })),
  )

  app.get('/wp-json/wc/v2/plumo/get-nearby-stores', (c) => {
    const query = new Query(c.req.url)
    // Amounts that the query lacks arrive as undefined, so the defaults of `nearTo` step in: 0 for
    // either coordinate and 10 for the distance.
    const near = nearTo(stores, query.amount('latitude'), query.amount('longitude'), query.amount('distance'))
    return c.json(near.map((store) => dokanStore(shop, store, originOf(c))))
  })

  app.get('/wp-json/wc/v2/plumo/wcfm-stores', (c) => {
    const query = new Query(c.req.url)
    const [lat, lng] = [query.amount('wcfmmp_radius_lat'), query.amount('wcfmmp_radius_lng')]
    // The latitude alone decides whether distance counts. The name search applies either way, so a
    // nearby store whose name lacks the words stays out.
    const list =
      lat === undefined ? found(query) : nearTo(found(query), lat, lng, query.amount('wcfmmp_radius_range'))
    return answerPage(c, query, list, (store) => wcfmStore(store, originOf(c)))
  })

  app.get('/wp-json/wc/v2/plumo/wcfm-stores/:id', (c) => c.json(wcfmStore(storeOf(shop, c), originOf(c))))

  app.get('/wp-json/wcfmmp/v1/reviews', (c) => {
    // Each review stays paired with its store, because paging runs over one flat list and the
    // reply still needs the `vendor_id`.
    const all = stores.flatMap((store) => reviewsOf(shop, store).map((review) => ({ store, review })))
    return answerPage(c, new Query(c.req.url), all, ({ store, review }) => ({
      ID: String(review.id),
      vendor_id: String(store.id),
      author_name: review.author,
      author_email: review.email,
      author_image: `${originOf(c)}/outside/avatars/avatars/96/${encodeURIComponent(review.author)}.png`,
      review_title: '',
      review_description: review.text,
      review_rating: String(review.rating),
      created: localTime(review.date, shop.catalogue.shop.timeZone).replace('T', ' '),
      approved: '1',
    }))
  })

  app.post('/wp-json/api/plumo_multi_vendor/product', async (c) => {
    // Comes before the body is read, so that whoever isn't a seller is refused before an id is
    // taken or a product made.
    const vendor = vendorIn(shop, c)
    const product = draft(shop, vendor, await readBody(c))
    shop.products.set(product.id, product)
    // This mark is what keeps the product out of `productsOf`. No await stands between storing and
    // marking, so no other request can find the product without it.
    shop.drafts.add(product.id)
    return c.json(productReply(shop, product, formOf(c)))
  })

  /** A vendor's own products, drafts included, or what a store shows to everybody. */
  app.post('/wp-json/api/plumo_multi_vendor/products/owner', async (c) => {
    const body = await readBody(c)
    // NaN and 0 become 1 through `||`, and `Math.max` lifts negative numbers to 1. Page 2 then
    // slices from 10 up to 20, which gives the 11th to the 20th product.
    const page = Math.max(1, number(body['page']) || 1)
    const store = number(body['id'])
    // NaN means that no store was named. A store number that no product carries as its vendor
    // gives an empty list, not a 404, since `storeOf` isn't asked here.
    const list = Number.isNaN(store)
      ? [...shop.products.values()].filter(({ vendor }) => vendor === vendorIn(shop, c).id)
      : productsOf(shop, store)
    return c.json(
      newest(list)
        .slice((page - 1) * 10, page * 10)
        .map((product) => productReply(shop, product, formOf(c))),
    )
  })
}

function formOf(c: Context): Form {
  return { origin: originOf(c), version: 2 }
}

function storeOf(shop: Shop, c: Context): Store {
  // An id that isn't a number turns into NaN and ends in the same 404 as an unknown one.
  const store = shop.index.stores.get(Number(c.req.param('id')))
  if (!store) throw new Refusal(404, 'no_store_found', 'No store found')
  return store
}

function productsOf(shop: Shop, store: number): Product[] {
  return newest(
    [...shop.products.values()].filter(({ id, vendor }) => vendor === store && !shop.drafts.has(id)),
  )
}

function newest(products: readonly Product[]): Product[] {
  // Sorts a copy, so the list passed in keeps its order. Products created in the same millisecond
  // go by id, the higher first, which keeps the pages steady from one request to the next.
  return products.toSorted(
    (one, other) => other.created.getTime() - one.created.getTime() || other.id - one.id,
  )
}

function nearTo(stores: readonly Store[], lat = 0, lng = 0, distance = 10): Store[] {
  return stores.filter(({ location }) => distanceBetween(location, { lat, lng }) <= distance)
}

function vendorIn(shop: Shop, c: Context): Account {
  const account = accountInHeader(shop, c)
  // Nobody signed in gives a 401; an account with another role is known but not allowed, hence the
  // 403.
  if (account?.role !== 'seller') {
    throw new Refusal(
      account ? 403 : 401,
      'woocommerce_rest_cannot_create',
      'Sorry, you are not allowed to create resources.',
    )
  }
  return account
}

function draft(shop: Shop, vendor: Account, form: Json): SimpleProduct {
  const id = shop.nextId()
  const name = text(form['title'])
  const price = number(form['regular_price'])
  const sale = number(form['sale_price'])
  if (name === '') throw invalidParameter('title', 'title is a required property.')
  // Written as a negation so that NaN is refused along with negative prices: `NaN >= 0` is false,
  // whereas a test for `price < 0` would let it through. A price of 0 passes.
  if (!(price >= 0)) throw invalidParameter('regular_price', 'regular_price is not of type number.')
  // The id at the end of the slug keeps two products of the same name apart: "Red Mug" with id 57
  // becomes `red-mug-57`. Categories that the shop doesn't know and picture addresses that can't
  // be parsed are dropped without a refusal. A sale price of NaN or 0 leaves `sale` out
  // altogether.
  return {
    id,
    type: 'simple',
    slug: `${name.toLowerCase().replace(/[^a-z0-9]+/g, '-')}-${id}`,
    sku: '',
    name,
    summary: '',
    description: text(form['content']),
    categories: records(form['categories'])
      .map((category) => number(category['id']))
      .filter((category) => shop.index.categories.has(category)),
    tags: [],
    vendor: vendor.id,
    created: new Date(),
    featured: false,
    sold: 0,
    pictures: Array.isArray(form['image_ids'])
      ? form['image_ids'].map(text).filter((path) => URL.canParse(path))
      : [],
    attributes: [],
    details: {},
    addOns: [],
    price,
    ...(sale > 0 && { sale: { price: sale } }),
    stock: undefined,
  }
}
