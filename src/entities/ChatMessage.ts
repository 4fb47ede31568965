import type { CloudDocument } from '@/common/cloud'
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
    image: image?.startsWith('https://') ? image : undefined,
    place: text(fields['createdAt']) ?? '',
    time: readChatTime(fields),
  }
}
