/*
 * Answers a query for products or for a product's variations out of the shop's own collections.
 * Filter parameters in the query turn into tests, and a product is found if it passes them all and
 * isn't a draft. One comparator, picked by orderby, order and the version, then sorts what is
 * left. Nothing here changes the shop: lists are filtered and sorted as copies.
 */
import type { Product, Term, VariableProduct, Variation } from '../content/index.ts'
import type { Query } from './http/Query.ts'
import { canBeHad, currentPrice, offersOf, onSale } from './prices.ts'
import type { Shop } from './Shop.ts'

type Test = (product: Product) => boolean
type Order = (one: Product, other: Product) => number

const orders = [
  'date',
  'id',
  'include',
  'title',
  'slug',
  'price',
  'popularity',
  'rating',
  'menu_order',
] as const
const variationOrders = ['date', 'id', 'include', 'title', 'slug', 'menu_order'] as const
const statuses = ['any', 'publish', 'draft', 'pending', 'private'] as const

/** The products that a request asks for, in its order. An empty filter filters nothing. */
export function findProducts(shop: Shop, query: Query, version: 2 | 3): Product[] {
  // The result isn't used, so asking for 'draft' neither widens nor narrows what is found.
  query.oneOf('status', statuses, 'any')
  // Whatever was asked for, nobody learns of what isn't for sale yet.
  const tests = [...filters(shop, query), ({ id }: Product) => !shop.drafts.has(id)]
  const found = [...shop.products.values()].filter((product) => tests.every((test) => test(product)))
  return found.toSorted(orderOf(shop, query, version))
}

/** The newest come first unless another order is asked for: a T-shirt's XL before its S. */
export function findVariations({ variations }: VariableProduct, query: Query): Variation[] {
  // Whichever of these orders is named, only the direction below decides whether the list is
  // turned round.
  query.oneOf('orderby', variationOrders, 'date')
  const wanted = new Set(query.ids('include'))
  const found = variations.filter(({ id }) => wanted.size === 0 || wanted.has(id))
  // Their numbers, their dates and the order in which the owner sees them all grow together.
  return directionOf(query) === 1 ? found : found.toReversed()
}

/**
 * Reads the query once and returns closures, so a test runs per product without parsing the query
 * again. A parameter that isn't given adds no test.
 */
function filters(shop: Shop, query: Query): Test[] {
  const tests: Test[] = []
  const ids = (name: string, test: (product: Product, wanted: Set<number>) => boolean) => {
    const wanted = new Set(query.ids(name))
    if (wanted.size > 0) tests.push((product) => test(product, wanted))
  }
  // Has three outcomes: without the parameter there is no test, true keeps what passes, and false
  // keeps what fails. So featured=false leaves out the featured ones.
  const flag = (name: string, test: Test) => {
    const wanted = query.flag(name)
    if (wanted !== undefined) tests.push((product) => test(product) === wanted)
  }

  ids('include', (product, wanted) => wanted.has(product.id))
  ids('exclude', (product, wanted) => !wanted.has(product.id))
  ids('tag', (product, wanted) => product.tags.some((tag) => wanted.has(tag)))
  // One of the wanted categories is enough, as with tags.
  ids('category', (product, wanted) => {
    const line = shop.index.categoriesOf(product)
    return [...wanted].some((id) => line.has(id))
  })
  flag('featured', (product) => product.featured)
  flag('on_sale', (product) => offersOf(shop, product).some(onSale))
  flag('in_stock', (product) => isInStock(shop, product))

  // An attribute that the shop doesn't know adds no test, whereas unknown term ids leave an empty
  // set of slugs that no product meets.
  const attribute = shop.index.attributes.get(query.text('attribute'))
  const terms = new Set(query.ids('attribute_term'))
  if (attribute && terms.size > 0) {
    // The query names terms by id but products hold slugs, so the ids are translated first.
    const slugs = new Set(attribute.terms.filter(({ id }) => terms.has(id)).map(({ slug }) => slug))
    tests.push((product) =>
      product.attributes.some(
        (one) => one.attribute === attribute.slug && one.terms.some((term) => slugs.has(term)),
      ),
    )
  }

  // Only 'outofstock' asks for what can't be had; other texts ask for what can.
  const stock = query.text('stock_status')
  if (stock !== '') tests.push((product) => isInStock(shop, product) === (stock !== 'outofstock'))
  const sku = query.text('sku').split(',').filter(Boolean)
  if (sku.length > 0) tests.push((product) => sku.includes(product.sku))
  const slug = query.text('slug')
  if (slug !== '') tests.push((product) => product.slug === slug)

  // A single offer has to lie within both bounds, which are inclusive: offers at 10 and 50 don't
  // match a range from 20 to 40.
  const least = query.amount('min_price') ?? 0
  const most = query.amount('max_price') ?? Number.POSITIVE_INFINITY
  if (least > 0 || most < Number.POSITIVE_INFINITY) {
    tests.push((product) =>
      offersOf(shop, product)
        .map(currentPrice)
        .some((price) => price >= least && price <= most),
    )
  }

  // Words may stand anywhere and in any order, also inside longer words: "caf" finds "Café".
  const words = plain(query.text('search')).split(/\s+/).filter(Boolean)
  if (words.length > 0) {
    tests.push((product) => {
      const text = plain(`${product.name} ${product.summary} ${product.description}`)
      return words.every((word) => text.includes(word))
    })
  }
  return tests
}

function directionOf(query: Query): 1 | -1 {
  return query.oneOf('order', ['asc', 'desc'], 'desc') === 'asc' ? 1 : -1
}

/** Version 2 accepts these and goes by date. */
const onlyInVersion3 = new Set<string>(['price', 'popularity', 'rating'])

function orderOf(shop: Shop, query: Query, version: 2 | 3): Order {
  const by = query.oneOf('orderby', orders, 'date')
  const direction = directionOf(query)
  const prices = (product: Product) => offersOf(shop, product).map(currentPrice)
  const include = query.ids('include')
  // Equal values give 0, so the ids decide. A product without offers has a price of Infinity when
  // ascending and -Infinity when descending, which puts it last both ways; two of them give NaN,
  // and again the ids decide.
  const byNumber =
    (value: (product: Product) => number, way = direction): Order =>
    (one, other) =>
      (value(one) - value(other)) * way || (one.id - other.id) * way
  // Include, popularity and rating bring their own direction and ignore the query's.
  const ways: Record<(typeof orders)[number], Order> = {
    date: byNumber(({ created }) => created.getTime()),
    id: byNumber(({ id }) => id),
    include: byNumber(({ id }) => include.indexOf(id), 1),
    title: (one, other) => one.name.localeCompare(other.name) * direction,
    slug: (one, other) => one.slug.localeCompare(other.slug) * direction,
    price: byNumber((product) => (direction === 1 ? Math.min : Math.max)(...prices(product))),
    popularity: byNumber((product) => shop.soldOf(product), -1),
    rating: byNumber((product) => shop.index.ratingOf(product), -1),
    menu_order: (one, other) => one.name.localeCompare(other.name) * direction,
  }
  return ways[version === 2 && onlyInVersion3.has(by) ? 'date' : by]
}

function isInStock(shop: Shop, product: Product): boolean {
  return offersOf(shop, product).some((offer) => canBeHad(shop.stockOf(offer)))
}

/** As the shop's database compares: neither case nor accents count. */
function plain(text: string): string {
  // NFD has to come first: it splits "é" into "e" and a mark, and only then can the mark be
  // removed.
  return text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase()
}

export function countWith(shop: Shop, attribute: string, term: Term): number {
  return shop.catalogue.products.filter((product) =>
    product.attributes.some((one) => one.attribute === attribute && one.terms.includes(term.slug)),
  ).length
}
