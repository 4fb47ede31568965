import { flag, text, type JsonRecord } from '@/common/tools/read'

export interface CategoriesScreenProps {
  /** How the categories show: a name of `layouts`, or a menu of cards with products. */
  readonly layout?: string | undefined
  /** The id of the category whose sub-categories the layout "grid" shows. */
  readonly parentCategoryId?: string
  readonly showSearch?: boolean | undefined
}

/** Reads the entry of the tab that shows the categories. */
export function readCategoryTab(entry: JsonRecord): CategoriesScreenProps {
  return { layout: text(entry.categoryLayout), showSearch: flag(entry.showSearch) }
}
