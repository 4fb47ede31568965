import { flag, type JsonRecord } from '@/common/tools/read'
import { readProductSection, type ProductSection } from '@/entities/ProductSection'

export interface VerticalProps {
  /** Which products it shows. Its `layout` says how, and its `name` is the title. */
  readonly section: ProductSection
  /** The cards of "pinterest" show no texts. */
  readonly showOnlyImage: boolean
}

export function readVertical(entry: JsonRecord): VerticalProps {
  return { section: readProductSection(entry), showOnlyImage: flag(entry.showOnlyImage) ?? false }
}
