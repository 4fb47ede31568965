import { filledText, flag, text, type JsonRecord } from '@/common/tools/read'

export interface RecentProductsProps {
  readonly title?: string
  /** The address of a picture above the title. */
  readonly image?: string
  readonly isSnapping: boolean
}

export function readRecentProducts(entry: JsonRecord): RecentProductsProps {
  return {
    title: text(entry.name),
    image: filledText(entry.image),
    isSnapping: flag(entry.isSnapping) ?? false,
  }
}
