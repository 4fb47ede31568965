import { printMistake } from '@/common/log'
import { isRecord, list, text, texts } from '@/common/tools/read'
import type { Category } from '@/entities/Category'
import type { LayoutConfig } from '@/models/LayoutConfig'

/** Whoever writes the layout learns of categories that show nothing. */
export function tellMissingCategories(
  layout: LayoutConfig,
  categories: readonly Category[] | undefined,
): void {
  if (!categories) return
  const known = new Set(categories.map(({ id }) => id))
  for (const id of namedCategories(layout)) {
    if (!known.has(id)) printMistake(`[layout] category ${id} isn't there, or has no products`)
  }
}

function namedCategories({ TabBar, HorizonLayout, VerticalLayout, VerticalLayouts }: LayoutConfig): string[] {
  const sections = [...HorizonLayout, ...VerticalLayouts, ...(VerticalLayout ? [VerticalLayout] : [])]
  const items = sections.flatMap((section) => list(section.items).filter(isRecord))
  return [
    ...TabBar.flatMap(({ entry }) => texts(entry.categories)),
    ...[...sections, ...items].flatMap((entry) => text(entry.category) || []),
  ]
}
