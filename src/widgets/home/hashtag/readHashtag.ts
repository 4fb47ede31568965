/*
 * Turns a layout entry into the props of a hashtag section.
 */
import { filledText, text, type JsonRecord } from '@/common/tools/read'

export interface HashtagProps {
  readonly title?: string
  /** Without the "#". */
  readonly tag: string
}

export function readHashtag({ name, tag }: JsonRecord): HashtagProps | undefined {
  // Only one leading "#" is cut; a lone "#" leaves nothing and gives undefined.
  const hashtag = filledText(tag)?.replace(/^#/, '')
  return hashtag ? { title: text(name), tag: hashtag } : undefined
}
