import { printMistake } from '@/common/log'
import { filledText, type JsonRecord } from '@/common/tools/read'
import type { Product } from '@/entities/Product'
import { readProductSection, type ProductSection } from '@/entities/ProductSection'
import { readCachedProducts } from '@/models/HomeProducts'
import { isPage } from '@/routes'

/** The keys that name a page or a link. When an item has several of them, the first one in this order counts. */
const keys = [
  'product',
  'tab',
  'screen',
  'url_launch',
  'blog',
  'blog_category',
  'coupon',
  'vendor',
  'url',
] as const

export type PageKind = Exclude<(typeof keys)[number], 'url_launch'>

/** What a tap on a banner, an icon or a story opens. */
export interface Target {
  /** An address that opens outside the app. The page or the list opens as well. */
  readonly link?: string
  readonly page?: { readonly kind: PageKind; readonly value: string }
  /** A list of products. There is none beside a page. */
  readonly list?: { readonly section: ProductSection; readonly products?: readonly Product[] }
}

/** Reads the target of an item of the layout document; `undefined` when a tap on it opens nothing. */
export function readTarget(item: JsonRecord): Target | undefined {
  let link: string | undefined
  for (const kind of keys) {
    const value = filledText(item[kind])
    if (value === undefined) continue
    if (kind === 'screen' && !isPage(value)) printMistake(`[layout] no page is called "${value}"`)
    if (kind !== 'url_launch') return { link, page: { kind, value } }
    link = value
  }
  const products = readCachedProducts(item)
  const isList = products || ['category', 'tag', 'location'].some((key) => filledText(item[key]))
  const list = isList ? { section: readProductSection(item), products } : undefined
  return link || list ? { link, list } : undefined
}

/** What an icon or a tile of a category opens: products in any case, be it only those on sale. */
export function readCategoryTarget(item: JsonRecord): Target {
  return readTarget(item) ?? { list: { section: readProductSection(item) } }
}
