import { printMistake } from '@/common/log'

/** WordPress refuses to send more at once. */
const most = 100

/** How many products or posts to ask for, where the layout document says `limit`. */
export function sectionSize(limit: number | undefined): number | undefined {
  if (!limit) return undefined
  if (limit > most) printMistake(`[layout] "limit": ${limit} is more than a section can have: ${most}`)
  return Math.min(Math.max(Math.trunc(limit), 1), most)
}
