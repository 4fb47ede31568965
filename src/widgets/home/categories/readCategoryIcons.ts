import { HexColor } from '@/common/tools/HexColor'
import { filledText, flag, isRecord, list, number, text, type JsonRecord } from '@/common/tools/read'
import { readCategoryTarget, type Target } from '../readTarget'

export interface CategoryIconConfig {
  readonly category: string
  /** Shows until the shop's categories have come. */
  readonly name?: string
  /** Without it the category's own picture shows. */
  readonly image?: string
  /** The first one is the picture's, all together are behind it. */
  readonly colors: readonly string[]
  readonly backgroundColor?: string
  /** The picture keeps its own colours and has nothing behind it. */
  readonly originalColor: boolean
  readonly target: Target
}

export interface CategoryIconsProps {
  readonly items: readonly CategoryIconConfig[]
  /** On phones; there are more on wider screens. */
  readonly columns: number
  /** 1 for the usual size. */
  readonly size: number
  /** All in one row, which scrolls. */
  readonly isRow: boolean
  /** All lengths are in pixels. */
  readonly radius: number
  readonly border?: number
  readonly noBackground: boolean
  readonly shadow?: number
}

export function readCategoryIcons(entry: JsonRecord): CategoryIconsProps | undefined {
  const items = list(entry.items).filter(isRecord).map(readIcon)
  if (items.length === 0) return undefined
  return {
    items,
    columns: Math.max(1, Math.round(number(entry.columns) ?? 5)),
    size: number(entry.size) ?? 1,
    isRow: flag(entry.wrap) === false,
    radius: number(entry.radius) ?? 0,
    border: number(entry.border),
    noBackground: flag(entry.noBackground) ?? false,
    shadow: number(entry.shadow),
  }
}

function readIcon(item: JsonRecord): CategoryIconConfig {
  return {
    category: text(item.category) ?? '',
    name: filledText(item.name),
    image: filledText(item.image),
    colors: list(item.colors).flatMap((color) => HexColor(color) ?? []),
    backgroundColor: HexColor(item.backgroundColor),
    originalColor: flag(item.originalColor) ?? false,
    target: readCategoryTarget(item),
  }
}
