import { S } from '@/messages/S'
import type { Models } from '@/models/Models'
import { chipsOf, type ProductFilter } from '@/models/ProductFilter'

const nameable = ['categoryId', 'tagId', 'location', 'onSale', 'featured'] as const

interface Heading {
  title: string
  /** The part of the filter that the title tells. */
  told: ProductFilter
}

/** What a list is called: as it was opened, for as long as that fits, and else by what is chosen. */
export function headingOf(
  filter: ProductFilter,
  opened: { title: string | undefined; filter: ProductFilter },
  models: Models,
): Heading {
  const chosen = nameable.filter((key) => filter[key] !== undefined)
  const isAsOpened = nameable.every((key) => filter[key] === opened.filter[key])
  const title = isAsOpened ? opened.title : undefined
  const told = Object.fromEntries((title ? chosen : chosen.slice(0, 1)).map((key) => [key, filter[key]]))
  return { title: title ?? chipsOf(told, models)[0]?.label ?? S.products, told }
}
