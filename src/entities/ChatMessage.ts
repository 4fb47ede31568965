import type { CloudDocument } from '@/common/cloud'
import { serverSettings } from '@/common/config'
import { shop } from '@/common/config/shop'
import { parseUrl } from '@/common/tools/parseUrl'
import { filledText, text } from '@/common/tools/read'
import { readChatTime } from './chatTime'

/** One message of a chat. It never changes. */
export interface ChatMessage {
  readonly id: string
  readonly text: string
  /** The e-mail address of whoever wrote it. */
  readonly sender: string
  readonly image: string | undefined
  /** Later ones have a greater text. */
  readonly place: string
  readonly time: Date | undefined
}

export function readChatMessage({ id, fields }: CloudDocument): ChatMessage {
  const image = filledText(fields['image'])?.trim()
  return {
    id,
    text: text(fields['text']) ?? '',
    sender: text(fields['sender']) ?? '',
    image: image && isOwnPlace(image) ? image : undefined,
    place: text(fields['createdAt']) ?? '',
    time: readChatTime(fields),
  }
}

/**
 * Anywhere else, a picture would tell its writer when it is seen, and from where. What the shop's pages do when an address
 * asks them to, such as filling a cart, they must not do for a picture.
 */
function isOwnPlace(address: string): boolean {
  const { href = '', search = '' } = parseUrl(address) ?? {}
  const storage = `https://firebasestorage.googleapis.com/v0/b/${shop.firebase.projectId}.`
  return href.startsWith(storage) || (href.startsWith(serverSettings.url) && search === '')
}
