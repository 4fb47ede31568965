import { isRefusal } from '@/common/http/ShopError'
import { printMistake } from '@/common/log'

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
