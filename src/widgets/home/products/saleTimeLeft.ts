import type { Product } from '@/entities/Product'

/** Milliseconds until the sale of the first product ends; 0 when its end isn't known. */
export function saleTimeLeft([first]: readonly Product[]): number {
  return Math.max((first?.dateOnSaleTo?.getTime() ?? 0) - Date.now(), 0)
}
