import { observable } from 'mobx'
import type { Page } from './Navigator'
import type { RouteName, Routes } from './routes'

const id = /^\d+$/
const flag = /^true$/

const listKeys = {
  category: id,
  tag: id,
  featured: flag,
  onSale: flag,
  minPrice: id,
  maxPrice: id,
  attribute: /^\d+ [\w-]+( \d+)+$/,
  order: /^[a-z]+$/,
}

/** The pages with an address of their own, and the arguments that it holds: each with the form of its text. */
const addressKeys: { [N in RouteName]?: { [K in keyof Routes[N] & string]?: RegExp } } = {
  '/product-detail': { id },
  '/store-detail': { id },
  '/detail-blog': { id, fromBlog: flag },
  '/blogs': { category: id },
  '/order-detail': { id, ofStore: flag },
  '/category': { parentCategoryId: id, layout: /^\w+$/ },
  '/products': listKeys,
  '/search': { text: /\S/, ...listKeys },
}

/** What changed pages show by now, by their keys. The others show what they were opened with. */
export const shownPlaces = observable.map<number, Pick<Page, 'name' | 'args'>>({}, { deep: false })

const home = import.meta.env.BASE_URL

/** The address of a page; it opens again from there. Other pages have the app's own. */
export function addressOf(page: Page | undefined): string {
  const { name, args } = (page && shownPlaces.get(page.key)) ?? page ?? { args: {} }
  const values = new Map(Object.entries(args))
  const query = new URLSearchParams()
  for (const [key, form] of formsOf(name)) {
    const value = String(values.get(key) ?? '')
    if (form.test(value)) query.set(key, value)
  }
  return name && query.size > 0 ? `${home}${name.slice(1)}?${query}` : home
}

/** The page that an address names. Anybody can write an address: what hasn't the right form is left out. */
export function pageAt({ pathname, search }: { pathname: string; search: string }) {
  const name = `/${pathname.slice(home.length)}` as RouteName
  const query = new URLSearchParams(search)
  const args = formsOf(name).flatMap(([key, form]) => {
    const value = query.get(key)
    return value && form.test(value) ? [[key, value]] : []
  })
  return args.length > 0 ? { name, args: Object.fromEntries(args) as Routes[RouteName] } : undefined
}

function formsOf(name: RouteName | undefined): [string, RegExp][] {
  return Object.entries((name && addressKeys[name]) ?? {})
}
