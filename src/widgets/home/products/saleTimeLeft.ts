import { saleCountdownSettings } from '@/common/config'
import { flag } from '@/common/tools/read'
import type { Product } from '@/entities/Product'
import type { LayoutEntry } from '@/models/LayoutConfig'

/** Whether a section shows how long its sale still goes on. */
export function countsDown({ layout, showCountDown }: LayoutEntry): boolean {
  return layout === 'saleOff' && (flag(showCountDown) ?? saleCountdownSettings.ShowCountDown)
}

/** Milliseconds until the sale of the first product ends; 0 when nobody knows. */
export function saleTimeLeft([first]: readonly Product[]): number {
  return Math.max((first?.dateOnSaleTo?.getTime() ?? 0) - Date.now(), 0)
}
