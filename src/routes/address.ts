import { observable } from 'mobx'
import type { Page } from './Navigator'
import type { ListArguments, RouteName, Routes } from './routes'

const id = /^\d+$/
const price = /^\d+(\.\d+)?$/
const flag = /^true$/

const listForms = {
  category: id,
  tag: id,
  location: id,
  featured: flag,
  onSale: flag,
  minPrice: price,
  maxPrice: price,
  // Names in other alphabets have no Latin letters in their slugs either.
  attribute: /^\d+ \S+( \d+)+$/,
  order: /^[a-z]+$/,
} satisfies Record<keyof ListArguments, RegExp>

/**
 * What the address of a page says: each argument with the form of its text. Without the `id` that it needs, a page has
 * no address. Nor have pages that can't be shown again by themselves.
 */
const addresses: { [N in RouteName]: { [K in keyof Routes[N] & string]?: RegExp } | undefined } = {
  '/dashboard': undefined,
  '/login': undefined,
  '/register': undefined,
  // The shop's website has a page of that name, perhaps at the same address.
  '/checkout': undefined,
  '/home-search': undefined,
  '/blogs': { category: id },
  '/cart': {},
  '/category': { parentCategoryId: id, layout: /^\w+$/ },
  '/category-search': {},
  '/chat': {},
  '/coupons': { code: /\S/ },
  '/create-product': {},
  '/detail-blog': { id, fromBlog: flag },
  '/list-chat': {},
  '/map': {},
  '/notify': {},
  '/order-detail': { id, ofStore: flag },
  '/order-received': {},
  '/orders': {},
  '/product-detail': { id },
  '/product-sell': {},
  '/products': listForms,
  '/profile': {},
  '/search': { text: /\S/, ...listForms },
  '/store-detail': { id },
  '/update-user': {},
  '/vendor-orders': {},
  '/vendors': {},
  '/wishlist': {},
}

export const isPage = (name: string): boolean => Object.hasOwn(addresses, name)

/**
 * What the shopper has changed a page to, by the page's key. Pages that aren't here show what they were opened
 * with.
 */
export const shownPlaces = observable.map<number, Pick<Page, 'name' | 'args'>>({}, { deep: false })

const home = import.meta.env.BASE_URL

/**
 * The address that opens the last page of a stack again. One that can't be shown again, such as the checkout, has that
 * of the page below it. The first page is there by itself: it has an address only if the shopper has changed it.
 */
export function addressOf(pages: readonly Page[]): string {
  for (const page of pages.toReversed()) {
    const place = placeOf(shownPlaces.get(page.key) ?? page)
    const query = new URLSearchParams(place?.args).toString()
    if (place && (query || page !== pages[0])) return home + place.name.slice(1) + (query && `?${query}`)
  }
  return home
}

/** The page that an address names. Anybody can write an address: what hasn't the right form is left out. */
export function pageAt({ pathname, search }: { pathname: string; search: string }) {
  const name = `/${pathname.slice(home.length)}` as RouteName
  const place = placeOf({ name, args: Object.fromEntries(new URLSearchParams(search)) })
  return place && { name, args: place.args as Routes[RouteName] }
}

function placeOf({ name, args }: Pick<Page, 'name' | 'args'>) {
  const forms = name && addresses[name]
  if (!forms) return undefined
  const values = new Map(Object.entries(args))
  const known = Object.entries(forms).flatMap(([key, form]) => {
    const value = String(values.get(key) ?? '')
    return form.test(value) ? [[key, value] as const] : []
  })
  const isWhole = !('id' in forms) || known.some(([key]) => key === 'id')
  return isWhole ? { name, args: Object.fromEntries(known) } : undefined
}
