import { isRefusal } from '@/common/http/ShopError'
import { printMistake } from '@/common/log'

/** WordPress refuses to send more at once. */
const most = 100

/** How many products or posts to ask for, where the layout document says `limit`. */
export function sectionSize(limit: number | undefined): number | undefined {
  if (!limit) return undefined
  if (limit > most) printMistake(`[layout] "limit": ${limit} is more than a section can have: ${most}`)
  return Math.min(Math.max(Math.trunc(limit), 1), most)
}

/**
 * A section without anything in place of one that the shop refuses: no other try can help. Whoever writes the layout
 * learns of it, and shoppers see the other sections.
 */
export function noneIfRefused(section: object): (error: unknown) => readonly unknown[] {
  return (error) => {
    if (!isRefusal(error) || error.code !== 'rest_invalid_param') throw error
    printMistake(`[layout] the shop refuses what ${JSON.stringify(section)} asks for: ${error.message}`)
    return []
  }
}
