import type { Product, Sale, Stock } from '../../content/index.ts'
import { dates } from '../dates.ts'
import { escapeHtml } from '../html.ts'
import { cents, priceHtml } from '../money.ts'
import { canBeHad, currentPrice, offersOf, onSale } from '../prices.ts'
import type { Shop } from '../Shop.ts'
import { picture } from './picture.ts'
import { storeReply } from './store.ts'

export interface Form {
  /** "https://shop.example": everything in a reply has a whole address. */
  origin: string
  version: 2 | 3
  /** Whose purchases unlock downloads. */
  reader?: number | undefined
}

const fixed = new WeakMap<Product, Map<string, object>>()

export function productReply(shop: Shop, product: Product, form: Form) {
  const offers = offersOf(shop, product)
  const single = product.type === 'variable' || product.type === 'grouped' ? undefined : product
  const sold = offers.some(({ price }) => price > 0) ? offers.map(currentPrice) : []
  const today = {
    price: sold.length > 0 ? String(Math.min(...sold)) : '',
    regular_price: single ? String(single.price) : '',
    sale_price: single?.sale ? String(single.sale.price) : '',
    ...saleDates(shop, single),
    on_sale: offers.some(onSale),
    price_html: priceRange(shop, offers),
    total_sales: shop.soldOf(product),
    ...stockReply(shop, single ?? offers, form),
    is_purchased: form.reader !== undefined && hasBought(shop, form.reader, product),
  }
  // Twenty times as fast as two spreads, for so many keys.
  return Object.assign(today, fixedPart(shop, product, form))
}

/** What only a new catalogue would change; put together once, since lists of a hundred are common. */
function fixedPart(shop: Shop, product: Product, { origin, version }: Form): object {
  const known = fixed.get(product) ?? new Map<string, object>()
  fixed.set(product, known)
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
  const simple = product.type === 'simple' ? product : undefined
  const external = product.type === 'external' ? product : undefined
  const reviews = shop.index.reviews.get(product.id) ?? []
  const rating = reviews.reduce((sum, review) => sum + review.rating, 0) / (reviews.length || 1)
  const store = shop.storeOf(product)
  const name = escapeHtml(product.name)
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
    status: shop.drafts.has(product.id) ? 'draft' : 'publish',
    featured: product.featured,
    catalog_visibility: 'visible',
    description: product.description,
    short_description: product.summary,
    sku: product.sku,
    purchasable: product.type === 'simple' || product.type === 'variable',
    virtual: simple?.downloads !== undefined,
    downloadable: simple?.downloads !== undefined,
    downloads: (simple?.downloads ?? []).map((file, index) => ({
      id: `${product.id}-${index}`,
      name: file.name,
      file: new URL(file.file, origin).href,
    })),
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
    average_rating: rating.toFixed(2),
    rating_count: reviews.length,
    upsell_ids: [],
    cross_sell_ids: [],
    parent_id: 0,
    purchase_note: '',
    categories: product.categories.flatMap((id) => {
      const category = shop.index.categories.get(id)
      return category ? [{ id, name: escapeHtml(category.name), slug: category.slug }] : []
    }),
    category_ids: product.categories,
    tags: product.tags.flatMap((id) => {
      const tag = shop.index.tags.get(id)
      return tag ? [{ id, name: escapeHtml(tag.name), slug: tag.slug }] : []
    }),
    images: product.pictures.map((path, index) => ({
      ...picture(path, { id: product.id * 100 + index, name, origin, date: product.created, timeZone }),
      ...(version === 2 && { position: index }),
    })),
    attributes: attributesReply(shop, product),
    attributesData: attributesData(shop, product),
    default_attributes: Object.entries(product.type === 'variable' ? product.defaults : {}).map(
      ([slug, option]) => {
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

function attributesReply(shop: Shop, product: Product) {
  const shared = product.attributes.map(({ attribute: slug, terms, variation }) => {
    const attribute = shop.index.attributes.get(slug)
    return {
      id: attribute?.id ?? 0,
      name: attribute?.name ?? slug,
      variation,
      options: terms.map((term) => attribute?.terms.find((one) => one.slug === term)?.name ?? term),
    }
  })
  const own = Object.entries(product.details).map(([name, value]) => ({
    id: 0,
    name,
    variation: false,
    options: [value],
  }))
  return [...shared, ...own].map((attribute, position) =>
    Object.assign(attribute, { position, visible: true }),
  )
}

/** The same attributes as the companion plugin tells them, with the slugs and descriptions of the terms. */
function attributesData(shop: Shop, product: Product) {
  return product.attributes.map(({ attribute: slug, terms, variation }) => {
    const attribute = shop.index.attributes.get(slug)
    return {
      id: attribute?.id ?? 0,
      label: attribute?.name ?? slug,
      name: slug,
      variation,
      visible: true,
      options: (attribute?.terms ?? [])
        .filter((term) => terms.includes(term.slug))
        .map((term) => ({
          term_id: term.id,
          slug: term.slug,
          name: term.name,
          description: term.description ?? '',
          taxonomy: slug,
        })),
    }
  })
}

function metaData(product: Product) {
  const entries: [string, unknown][] = [
    ['_video_url', product.video],
    ['_minmax_product_min_quantity', product.minQuantity && String(product.minQuantity)],
    ['_minmax_product_max_quantity', product.maxQuantity && String(product.maxQuantity)],
    ['_product_addons', product.addOns.length > 0 ? product.addOns.map(addOnReply) : undefined],
  ]
  return entries
    .filter(([, value]) => value !== undefined)
    .map(([key, value], index) => ({ id: product.id * 10 + index, key, value }))
}

function addOnReply(group: Product['addOns'][number], position: number) {
  return {
    name: group.name,
    title_format: 'label',
    description_enable: group.description === '' ? 0 : 1,
    description: group.description,
    type: group.type,
    position,
    required: group.required ? 1 : 0,
    options: group.options.map((option) => ({
      label: option.label,
      price: option.price === 0 ? '' : String(option.price),
      image: '',
      price_type: 'quantity_based',
      default: option.default ? '1' : '0',
    })),
  }
}

export function saleDates(shop: Shop, item: { sale?: Sale } | undefined) {
  const { timeZone } = shop.catalogue.shop
  return {
    ...dates('date_on_sale_from', item?.sale?.from, timeZone),
    ...dates('date_on_sale_to', item?.sale?.to, timeZone),
  }
}

type Offer = ReturnType<typeof offersOf>[number]

/** Version 2 says `in_stock`, version 3 `stock_status`. Several offers are in stock when one of them is. */
export function stockReply(shop: Shop, offers: Offer | Offer[], { version }: Pick<Form, 'version'>) {
  const stocks = [offers].flat().map((offer) => shop.stockOf(offer))
  const available = stocks.some(canBeHad)
  const later = available && stocks.every((stock) => stock === 'backorder' || !canBeHad(stock))
  const backorders = stocks.includes('backorder')
  const counted = Array.isArray(offers) ? null : countOf(stocks[0])
  return {
    manage_stock: counted !== null,
    stock_quantity: counted,
    backorders: backorders ? 'notify' : 'no',
    backorders_allowed: backorders,
    backordered: later,
    ...(version === 2
      ? { in_stock: available }
      : {
          stock_status: later ? 'onbackorder' : available ? 'instock' : 'outofstock',
          low_stock_amount: null,
        }),
  }
}

/** What can be ordered ahead is counted too, and there is none. */
function countOf(stock: Stock): number | null {
  if (stock === 'backorder') return 0
  return typeof stock === 'number' ? stock : null
}

function priceRange(shop: Shop, offers: readonly Offer[]): string {
  const { currency } = shop.catalogue.shop
  const html = (amount: number) => priceHtml(cents(amount), currency)
  const prices = offers.map(currentPrice)
  const [offer] = offers
  if (!offer) return ''
  const [least, most] = [Math.min(...prices), Math.max(...prices)]
  if (least !== most) return `${html(least)} &ndash; ${html(most)}`
  if (offers.length > 1 || !onSale(offer)) return html(least)
  return `<del aria-hidden="true">${html(offer.price)}</del> <ins>${html(least)}</ins>`
}

export function hasBought(shop: Shop, customer: number, product: Product): boolean {
  return [...shop.orders.values()].some(
    (order) =>
      order.customer === customer &&
      (order.status === 'completed' || order.status === 'processing') &&
      order.lines.some((line) => line.product.id === product.id),
  )
}
