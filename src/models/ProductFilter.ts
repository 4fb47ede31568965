import { flag, number } from '@/common/tools/read'
import { apart } from '@/messages/locale'
import { S } from '@/messages/S'
import type { ProductQuery } from '@/entities/requests'
import type { ListArguments } from '@/routes'
import type { Models } from './Models'

/**
 * What is chosen of a list of products or of a search. Each has its own, and a choice makes a new one: so all pages of a
 * list are asked for with the same filter. What there is to choose from is in the shared models.
 */
export interface ProductFilter {
  readonly categoryId?: string | undefined
  readonly tagId?: string | undefined
  readonly location?: string | undefined
  /** Prices are in the shop's currency. */
  readonly minPrice?: number | undefined
  readonly maxPrice?: number | undefined
  /** The shop filters by one attribute at a time. */
  readonly attribute?: ChosenAttribute | undefined
  readonly featured?: true | undefined
  readonly onSale?: true | undefined
  /** Left out, the newest come first. */
  readonly order?: ProductOrder | undefined
}

interface ChosenAttribute {
  readonly id: string
  readonly slug: string
  /** Products with any of these are shown. */
  readonly terms: readonly string[]
}

const orders = {
  popularity: { orderBy: 'popularity', order: 'desc' },
  cheapest: { orderBy: 'price', order: 'asc' },
  dearest: { orderBy: 'price', order: 'desc' },
} as const

export type ProductOrder = keyof typeof orders

/** The filter as the shop is asked for it. */
export function queryOf({ attribute, order, minPrice, maxPrice, ...filter }: ProductFilter): ProductQuery {
  return {
    ...filter,
    // The shop is asked in whole amounts: rather one product too many than one too few.
    minPrice: minPrice && Math.floor(minPrice),
    maxPrice: maxPrice && Math.ceil(maxPrice),
    ...(attribute && { attribute: attribute.slug, attributeTerm: attribute.terms.join(',') }),
    ...(order && orders[order]),
  }
}

/** Reads what the address of a list says, or whoever opens it. */
export function filterOf(args: ListArguments): ProductFilter {
  const [id, slug, ...terms] = args.attribute?.split(' ') ?? []
  const order = args.order as ProductOrder
  return {
    categoryId: args.category,
    tagId: args.tag,
    location: args.location,
    minPrice: number(args.minPrice),
    maxPrice: number(args.maxPrice),
    attribute: id && slug ? { id, slug, terms } : undefined,
    featured: flag(args.featured) || undefined,
    onSale: flag(args.onSale) || undefined,
    order: Object.hasOwn(orders, order) ? order : undefined,
  } satisfies Record<keyof ProductFilter, unknown>
}

/** The same for the address. */
export function argumentsOf({ categoryId, tagId, attribute, ...rest }: ProductFilter): ListArguments {
  return {
    ...rest,
    category: categoryId,
    tag: tagId,
    attribute: attribute && [attribute.id, attribute.slug, ...attribute.terms].join(' '),
  }
}

export interface FilterChip {
  readonly key: string
  readonly label: string
  /** The filter without this choice. */
  readonly rest: ProductFilter
}

type Choices = Pick<Models, 'app' | 'category' | 'tag' | 'filterAttribute' | 'listingLocation'>

/** A chip for each choice, but for those that the title tells. The order has none. */
export function chipsOf(filter: ProductFilter, models: Choices, told: ProductFilter = {}): FilterChip[] {
  const { categoryId, tagId, location, attribute, featured, onSale } = filter
  const chips: FilterChip[] = []
  const add = (key: string, label: string, without: ProductFilter) =>
    chips.push({ key, label, rest: { ...filter, ...without } })

  if (categoryId) {
    add('categoryId', models.category.categories.get(categoryId)?.name ?? S.category, {
      categoryId: undefined,
    })
  }
  if (tagId) {
    const tag = models.tag.tagList?.find(({ id }) => id === tagId)
    add('tagId', tag ? `#${tag.name}` : S.tags, { tagId: undefined })
  }
  if (location) {
    const place = models.listingLocation.locations.find(({ id }) => id === location)
    add('location', place?.name ?? S.location, { location: undefined })
  }
  if (onSale) add('onSale', S.onSale, { onSale: undefined })
  if (featured) add('featured', S.featured, { featured: undefined })
  const prices = priceRangeText(filter, models.app)
  if (prices) add('price', prices, { minPrice: undefined, maxPrice: undefined })
  for (const term of attribute?.terms ?? []) {
    const name = models.filterAttribute.termsOf(attribute!.id)?.find(({ id }) => id === term)?.name
    add(`term ${term}`, name ?? S.attributes, { attribute: toggleTerm(attribute, attribute!, term) })
  }
  return chips.filter(({ key }) => !(key in told))
}

/** Adds a term, or takes it away again. A term of another attribute replaces those that were chosen. */
export function toggleTerm(
  chosen: ChosenAttribute | undefined,
  { id, slug }: Pick<ChosenAttribute, 'id' | 'slug'>,
  term: string,
): ChosenAttribute | undefined {
  const before = chosen?.id === id ? chosen.terms : []
  const terms = before.includes(term) ? before.filter((one) => one !== term) : [...before, term]
  return terms.length > 0 ? { id, slug, terms } : undefined
}

/** Empty when any price will do. */
export function priceRangeText(
  { minPrice, maxPrice }: ProductFilter,
  app: Pick<Models['app'], 'priceText'>,
): string {
  const price = (amount: number) => apart(app.priceText(amount))
  if (maxPrice === undefined) return minPrice ? `${S.from} ${price(minPrice)}` : ''
  return minPrice ? `${price(minPrice)} – ${price(maxPrice)}` : S.upTo(price(maxPrice))
}
