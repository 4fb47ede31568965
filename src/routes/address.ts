import type { Page } from './Navigator'
import type { RouteName, Routes } from './routes'

/** The pages with an address of their own, and the arguments that it holds. */
const addressKeys: { [N in RouteName]?: readonly (keyof Routes[N] & string)[] } = {
  '/product-detail': ['id'],
  '/store-detail': ['id'],
  '/detail-blog': ['id'],
  '/products': ['category', 'tag'],
}

const home = import.meta.env.BASE_URL

/** The address of a page; it opens again from there. Other pages have the app's own. */
export function addressOf(page: Page | undefined): string {
  const args = new Map(Object.entries(page?.args ?? {}))
  const query = new URLSearchParams()
  for (const key of keysOf(page?.name)) {
    const value = args.get(key)
    if (typeof value === 'string') query.set(key, value)
  }
  return page?.name && query.size > 0 ? `${home}${page.name.slice(1)}?${query}` : home
}

/** The page that an address names. Ids are numbers in every shop: anything else names none. */
export function pageAt({ pathname, search }: { pathname: string; search: string }) {
  const name = `/${pathname.slice(home.length)}` as RouteName
  const query = new URLSearchParams(search)
  const args = keysOf(name).flatMap((key) => {
    const value = query.get(key)
    return value && /^\d+$/.test(value) ? [[key, value]] : []
  })
  return args.length > 0 ? { name, args: Object.fromEntries(args) as Routes[RouteName] } : undefined
}

function keysOf(name: RouteName | undefined): readonly string[] {
  return (name && addressKeys[name]) ?? []
}
