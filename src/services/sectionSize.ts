import { printMistake } from '@/common/log'

/** WordPress refuses to send more at once. */
const LARGEST_SECTION = 100

/** How many products or posts to ask for, where the layout document says `limit`. */
export function sectionSize(limit: number | undefined): number | undefined {
  if (!limit) return undefined
  if (limit > LARGEST_SECTION)
    printMistake(`[layout] "limit": ${limit} is more than a section can have: ${LARGEST_SECTION}`)
  return Math.min(Math.max(Math.trunc(limit), 1), LARGEST_SECTION)
}
