import { printMistake } from '@/common/log'
import { filledText, isRecord, list, texts } from '@/common/tools/read'
import type { Category } from '@/entities/Category'
import type { LayoutConfig } from '@/models/LayoutConfig'

/** Whoever writes the layout learns of categories that show nothing. */
export function tellMissingCategories(
  { TabBar, HorizonLayout, VerticalLayout, VerticalLayouts }: LayoutConfig,
  categories: readonly Category[] | undefined,
): void {
  if (!categories) return
  const known = new Set(categories.map(({ id }) => id))
  const parts = [TabBar.map(({ entry }) => entry), HorizonLayout, VerticalLayout, VerticalLayouts]
  for (const id of namedCategories(parts)) {
    if (!known.has(id)) printMistake(`[layout] category ${id} isn't there, or has no products`)
  }
}

/** Tabs and sections name them, and so do their items and the lines of stories. */
function namedCategories(part: unknown): string[] {
  if (!isRecord(part)) return list(part).flatMap(namedCategories)
  const { layout, type, value, category, categories, items, contents, link } = part
  // The blog has categories of its own.
  if (layout === 'blog') return []
  const own = [category, type === 'category' ? value : undefined].flatMap((id) => filledText(id) ?? [])
  // Elsewhere `data` holds products.
  const pages = layout === 'story' ? part.data : undefined
  return [...own, ...texts(categories), ...[items, pages, contents, link].flatMap(namedCategories)]
}
