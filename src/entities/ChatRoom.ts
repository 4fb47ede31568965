import type { CloudDocument } from '@/common/cloud'
import { filledText, flag, list, number, record, text } from '@/common/tools/read'
import { readChatTime } from './chatTime'

export interface ChatPerson {
  /** In small letters; for whoever signed in with a phone number, that one. */
  readonly email: string
  readonly name: string
}

/** A chat of two people, with its latest message. */
export interface ChatRoom {
  readonly id: string
  readonly people: readonly (ChatPerson & { readonly unread: number })[]
  readonly latestMessage: string
  readonly latestSender: string
  readonly time: Date | undefined
  readonly isSeenByAdmin: boolean
  /** By e-mail address: a number that changes while the person types, and 0 afterwards. */
  readonly typing: Readonly<Record<string, unknown>>
}

export function readChatRoom({ id, fields }: CloudDocument): ChatRoom {
  return {
    id,
    people: list(fields['users']).map((one) => {
      const { email, name, unread } = record(one)
      const address = text(email) ?? ''
      return { email: address, name: filledText(name) ?? address, unread: number(unread) ?? 0 }
    }),
    latestMessage: text(fields['lastestMessage']) ?? '',
    latestSender: text(fields['userEmail']) ?? '',
    time: readChatTime(fields),
    isSeenByAdmin: flag(fields['isSeenByAdmin']) ?? true,
    typing: record(fields['typing']),
  }
}

/** How many messages a person hasn't seen. */
export function unreadOf(room: ChatRoom | undefined, email: string): number {
  return room?.people.find((person) => person.email === email)?.unread ?? 0
}

/** The other one; absent when somebody chats with themselves. */
export function partnerOf(room: ChatRoom, email: string): ChatPerson | undefined {
  return room.people.find((person) => person.email !== email)
}

/**
 * A chat has one of two ids: whoever writes first comes first, unless the cloud refuses that because it could also be
 * read as two other addresses.
 */
export function roomIds(me: string, partner: string): readonly [first: string, second: string] {
  const [own, theirs] = [`${me}-${partner}`, `${partner}-${me}`]
  return /@[^@]*\.[a-z]+-[^@]*\.[a-z]+-[^@]*@/.test(own) ? [theirs, own] : [own, theirs]
}
