import { saleCountdownSettings } from '@/common/config'
import { flag } from '@/common/tools/read'
import type { Product } from '@/models/entities/Product'
import type { LayoutEntry } from '@/models/LayoutConfig'

/** Milliseconds until a sale section's first product is no longer on sale, if the section counts them down. */
export function saleTimeLeft(config: LayoutEntry, products?: readonly Product[]): number | undefined {
  const counts = flag(config.showCountDown) ?? saleCountdownSettings.ShowCountDown
  const end = products?.[0]?.dateOnSaleTo
  return counts && config.layout === 'saleOff' && end ? end.getTime() - Date.now() : undefined
}
