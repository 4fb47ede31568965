import { number, text, type JsonRecord } from '@/common/tools/read'

export interface FeaturedVendorsProps {
  readonly title?: string
  /** How many stores stand beside each other. */
  readonly columnCount: number
}

export function readFeaturedVendors({ name, columnCount }: JsonRecord): FeaturedVendorsProps {
  return { title: text(name), columnCount: Math.max(1, Math.round(number(columnCount) ?? 3)) }
}
