import { filledText, flag, isRecord, list, text, type JsonRecord } from '@/common/tools/read'
import { readCategoryTarget, type Target } from '../readTarget'

export interface CategoryImage {
  readonly category: string
  /** The category's own by default, and so are the name and the description. */
  readonly image?: string
  readonly showText: boolean
  readonly name?: string
  readonly description?: string
  readonly target: Target
}

export interface CategoryImagesProps {
  readonly items: readonly CategoryImage[]
  /** In several rows instead of one that scrolls. */
  readonly isWrapped: boolean
}

export function readCategoryImages(entry: JsonRecord): CategoryImagesProps | undefined {
  const items = list(entry.items).filter(isRecord).map(readImage)
  return items.length > 0 ? { items, isWrapped: flag(entry.wrap) ?? false } : undefined
}

function readImage(item: JsonRecord): CategoryImage {
  return {
    category: text(item.category) ?? '',
    image: filledText(item.image),
    showText: flag(item.showText) ?? false,
    name: filledText(item.name),
    description: filledText(item.description),
    target: readCategoryTarget(item),
  }
}
