import { number, record } from '@/common/tools/read'

/** Sorts replies of the shop as its owner has arranged them. */
export function byMenuOrder(one: unknown, other: unknown): number {
  return placeOf(one) - placeOf(other)
}

const placeOf = (row: unknown) => number(record(row).menu_order) ?? 0
