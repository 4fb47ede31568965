import { flag, number, text, type JsonRecord } from '@/common/tools/read'
import { FIRST_ENTRIES } from './firstEntries'

/** The kinds of home sections that are lists of products. */
export const productLists: ReadonlySet<unknown> = new Set([
  'twoColumn',
  'threeColumn',
  'fourColumn',
  'card',
  'staggered',
  'listTile',
  'largeCardHorizontalListItems',
  'simpleVerticalListItems',
  'saleOff',
])

/** Which products a section of the home page shows, or which ones a tap on a banner opens. */
export interface ProductSection {
  /** The kind of section. The copy of the home page that the shop keeps ready tells sections apart by it. */
  readonly layout?: string
  /** The title of the list. */
  readonly name?: string
  readonly category?: string
  readonly tag?: string
  readonly location?: string
  readonly featured?: true
  readonly onSale?: true
  readonly page?: number
  readonly limit?: number
}

/** A flag that is off is left out: the shop would take it as a wish for the opposite. */
export function readProductSection(entry: JsonRecord): ProductSection {
  return {
    layout: text(entry.layout),
    name: text(entry.name),
    category: text(entry.category),
    tag: text(entry.tag),
    location: text(entry.location),
    featured: flag(entry.featured) || undefined,
    onSale: entry.layout === 'saleOff' || flag(entry.onSale) || undefined,
    page: number(entry.page),
    limit: readLimit(entry),
  }
}

const USUAL_LIMIT = 20

/** How many products or posts to show. Without a "limit" the shop decides; an empty one stands for the usual number. */
export function readLimit(entry: JsonRecord): number | undefined {
  return 'limit' in entry ? (number(entry.limit) ?? USUAL_LIMIT) : undefined
}

/** The lists of products that may show on the first screen of a home page with these entries. */
export function firstProductLists(entries: readonly JsonRecord[]): JsonRecord[] {
  return entries.slice(0, FIRST_ENTRIES).filter(({ layout }) => productLists.has(layout))
}
