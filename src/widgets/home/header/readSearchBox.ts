import { number, type JsonRecord } from '@/common/tools/read'

/** How a search box looks. Lengths are in pixels. */
export interface SearchBoxLook {
  readonly radius: number
  readonly shadowBlur: number
  readonly shadowOffset: number
}

export function readSearchBox(entry: JsonRecord): SearchBoxLook {
  const shadow = number(entry.shadow)
  return { radius: number(entry.radius) ?? 30, shadowBlur: shadow ?? 15, shadowOffset: shadow ?? 10 }
}
