/*
 * Builds the reply for one product, in version 2 or 3 of WooCommerce's REST API. productReply
 * joins two halves: what can change between calls, such as prices, stock, sales and draft status,
 * is worked out each time, and the rest comes from describe once and is then cached. Offers from
 * offersOf drive the first half, so variable products and sets are priced by what they contain. A
 * field that can change while the server runs belongs in the first half, or replies would go on
 * telling its old value.
 */
import type { Product } from '../../content/index.ts'
import { dates } from '../dates.ts'
import { escapeHtml } from '../html.ts'
import { currentPrice, offersOf, onSale } from '../prices.ts'
import type { Shop } from '../Shop.ts'
import { attributesData, attributesReply } from './attributes.ts'
import { metaData } from './metaData.ts'
import { priceRange, saleDates, stockReply } from './offer.ts'
import { picture, placeholder } from './picture.ts'
import { storeReply } from './store.ts'

export interface Form {
  /** The shop's own address, such as "https://shop.example". Replies hold absolute addresses. */
  origin: string
  /**
   * Decides the stock keys, whether pictures tell their position, whether the placeholder is sent,
   * whether has_options appears, and the links.
   */
  version: 2 | 3
}

/**
 * Keyed by the product object itself, so an entry can be freed together with its product. A
 * product changed in place would still be answered from here.
 */
const fixed = new WeakMap<Product, Map<string, object>>()

export function productReply(shop: Shop, product: Product, form: Form) {
  const offers = offersOf(shop, product)
  // Set for products that are sold as themselves. Variable products and sets have no regular
  // price, sale price, sale dates or stock count of their own.
  const single = product.type === 'variable' || product.type === 'grouped' ? undefined : product
  // If no offer has a regular price above 0, the product counts as unpriced and its price is an
  // empty string. Otherwise the lowest current price is told: offers at 20 and 15 give "15".
  const sold = offers.some(({ price }) => price > 0) ? offers.map(currentPrice) : []
  // A new object for each call, into which the cached half is copied below. The copying must go in
  // this direction, as assigning to the cached half would keep today's prices in it. Lists within
  // the cached half are shared between replies, so callers mustn't change them.
  const today = {
    status: shop.drafts.has(product.id) ? 'draft' : 'publish',
    price: sold.length > 0 ? String(Math.min(...sold)) : '',
    regular_price: single ? String(single.price) : '',
    sale_price: single?.sale ? String(single.sale.price) : '',
    ...saleDates(shop, single),
    on_sale: offers.some(onSale),
    price_html: priceRange(shop, offers),
    total_sales: shop.soldOf(product),
    ...stockReply(shop, single ?? offers, form),
    attributesData: shop.changes.plugin ? attributesData(shop, product, form.origin) : undefined,
  }
  // With so many keys this is twenty times as fast as spreading both objects into a new one.
  return Object.assign(today, fixedPart(shop, product, form))
}

/** The part of a reply that depends on the catalogue alone. It is cached, since lists of a hundred are common. */
function fixedPart(shop: Shop, product: Product, { origin, version }: Form): object {
  const known = fixed.get(product) ?? new Map<string, object>()
  fixed.set(product, known)
  // The cached half differs by these three: the marketplace, the version for pictures and links,
  // and the origin for absolute addresses. Anything else that describe comes to depend on must
  // join the key.
  const name = `${shop.marketplace} ${version} ${origin}`
  let part = known.get(name)
  if (!part) {
    part = describe(shop, product, { origin, version })
    known.set(name, part)
  }
  return part
}

function describe(shop: Shop, product: Product, { origin, version }: Form) {
  const { timeZone } = shop.catalogue.shop
  // Narrows the type, so that fields such as downloads and url can be read below and are undefined
  // for other products.
  const simple = product.type === 'simple' ? product : undefined
  const external = product.type === 'external' ? product : undefined
  const store = shop.storeOf(product)
  const name = escapeHtml(product.name)
  // Products with the same first category, without the product itself. The reply takes the first
  // five in catalogue order.
  const related = shop.catalogue.products
    .filter((other) => other.categories[0] === product.categories[0] && other.id !== product.id)
    .map(({ id }) => id)
  return {
    id: product.id,
    name,
    slug: product.slug,
    permalink: `${origin}/product/${product.slug}/`,
    ...dates('date_created', product.created, timeZone),
    ...dates('date_modified', product.created, timeZone),
    type: product.type,
    featured: product.featured,
    catalog_visibility: product.visibility ?? 'visible',
    description: product.description,
    short_description: product.summary,
    sku: product.sku,
    purchasable: product.type === 'simple' || product.type === 'variable',
    virtual: simple?.downloads !== undefined,
    downloadable: simple?.downloads !== undefined,
    // Only buyers learn of the files.
    downloads: [],
    download_limit: -1,
    download_expiry: -1,
    external_url: external?.url ?? '',
    button_text: external?.button ?? '',
    tax_status: 'taxable',
    tax_class: '',
    sold_individually: product.maxQuantity === 1,
    weight: product.weight === undefined ? '' : String(product.weight),
    dimensions: { length: '', width: '', height: '' },
    shipping_required: simple?.downloads === undefined,
    shipping_taxable: simple?.downloads === undefined,
    shipping_class: '',
    shipping_class_id: 0,
    reviews_allowed: true,
    average_rating: shop.index.ratingOf(product).toFixed(2),
    rating_count: shop.index.reviews.get(product.id)?.length ?? 0,
    upsell_ids: [],
    cross_sell_ids: [],
    parent_id: 0,
    purchase_note: '',
    categories: product.categories.flatMap((id) => {
      // An id that the index doesn't know is left out instead of failing the whole reply.
      const category = shop.index.categories.get(id)
      return category ? [{ id, name: escapeHtml(category.name), slug: category.slug }] : []
    }),
    tags: product.tags.flatMap((id) => {
      const tag = shop.index.tags.get(id)
      return tag ? [{ id, name: escapeHtml(tag.name), slug: tag.slug }] : []
    }),
    images: picturesOf(product, version).map((path, index) =>
      picture(path, {
        id: product.id * 100 + index,
        name,
        origin,
        date: product.created,
        timeZone,
        position: version === 2 ? index : undefined,
      }),
    ),
    attributes: attributesReply(shop, product),
    default_attributes: Object.entries(product.type === 'variable' ? product.defaults : {}).map(
      ([slug, option]) => {
        // For an unknown attribute the id is 0 and the slug stands in for the name, as in
        // attributesReply.
        const attribute = shop.index.attributes.get(slug)
        return { id: attribute?.id ?? 0, name: attribute?.name ?? slug, option }
      },
    ),
    variations: product.type === 'variable' ? product.variations.map(({ id }) => id) : [],
    grouped_products: product.type === 'grouped' ? product.children : [],
    menu_order: 0,
    related_ids: related.slice(0, 5),
    meta_data: metaData(product),
    ...(version === 3 && { has_options: product.type === 'variable' || product.addOns.length > 0 }),
    ...(store && { store: storeReply(shop, store, origin) }),
    _links: {
      self: [{ href: `${origin}/wp-json/wc/v${version}/products/${product.id}` }],
      collection: [{ href: `${origin}/wp-json/wc/v${version}/products` }],
    },
  }
}

/**
 * Version 3 gets an empty list for a product without pictures, version 2 the placeholder. Their
 * index forms the ids: the second picture of product 12 is 1201.
 */
function picturesOf({ pictures }: Product, version: Form['version']): string[] {
  return pictures.length === 0 && version === 2 ? [placeholder] : pictures
}
