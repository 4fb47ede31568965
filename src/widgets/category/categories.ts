import { categoryImageTable } from '@/common/config'
import type { Category } from '@/entities/Category'

/** What every layout of the categories shows. */
export interface CategoriesProps {
  /** All of them, of every level. */
  categories: readonly Category[]
  /** The grid shows those below it, in place of those at the top. */
  parent?: Category | undefined
}

/** Those directly below a category, or without one those at the top. */
export function subCategories(categories: readonly Category[], { id }: { id: string } = { id: '0' }) {
  return categories.filter(({ parent }) => parent === id)
}

/** The shop's settings go before the category's own picture. */
export function categoryImage({ id, image }: Category): string | undefined {
  return categoryImageTable[id] ?? image
}
