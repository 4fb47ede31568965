import { DAY } from '../../src/common/tools/milliseconds.ts'
/** The dates of the shop move along with the day on which it is opened. */
const opening = Date.now()

/** So many days from now, or ago when negative. */
export function inDays(days: number): Date {
  return new Date(opening + days * DAY)
}
