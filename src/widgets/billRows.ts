import { S } from '@/messages/S'
import type { BillRow } from '@/kit/Bill'

/** A part of what an order costs. What is taken off is below zero. */
export interface Cost {
  label: string
  note?: string | undefined
  /** Absent until the shop has said it. */
  amount: number | undefined
  isShipping?: boolean
}

/**
 * The rows of a `Bill`. `write` gets all amounts at once, so that they add up as they are written. `unknown` stands for an
 * amount that the shop couldn't tell.
 */
export function billRows(
  costs: readonly Cost[],
  write: (amounts: readonly number[]) => readonly string[],
  unknown?: string,
): BillRow[] {
  const texts = write(costs.map(({ amount = 0 }) => amount))
  return costs.map(({ label, note, amount, isShipping }, i) => ({
    label,
    note,
    amount: amount === undefined ? unknown : isShipping && amount === 0 ? S.free : texts[i],
    less: amount !== undefined && amount < 0,
  }))
}
