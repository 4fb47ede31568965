import { record, records, text, type Json } from '../http/read.ts'
import type { DocumentQuery } from './CloudDocuments.ts'

// `firestore.rules` says the same for a Firebase project, and one test asks both.

/** The verified e-mail address of whoever asks. */
export type Asker = string | undefined

/** What the documents hold, by path. */
export type Documents = (path: string) => Json | undefined

const roomPath = /^chatRooms\/([^/]+)$/
const messagePath = /^chatRooms\/([^/]+)\/chatScreen\/[^/]+$/
const userPath = /^users\/([^/]+)$/

const messageKeys = new Set(['text', 'sender', 'createdAt', 'sentAt', 'image'])
const maxLength = 4000
const userKeys = new Set(['chatWith', 'deviceToken', 'isOnline'])

const emailsOf = (room: Json | undefined) => records(room?.['users']).map(({ email }) => text(email))
const isIn = (asker: Asker, room: Json | undefined) => Boolean(asker) && emailsOf(room).includes(asker ?? '')

/** Nobody but its two people learns of a room. That there is none, anybody signed in may learn. */
export function mayRead(asker: Asker, path: string, documents: Documents): boolean {
  if (!asker) return false
  const [, room, message, user] = partsOf(path)
  if (room) return !documents(path) || isIn(asker, documents(path))
  if (message) return isIn(asker, documents(`chatRooms/${message}`))
  return user === asker
}

/** A query must ask for no more than the asker may see. */
export function mayList(asker: Asker, { collection, has }: DocumentQuery, documents: Documents): boolean {
  if (!asker) return false
  if (collection === 'chatRooms') return has?.[0] === 'members' && has[1] === asker
  const [, room] = /^chatRooms\/([^/]+)\/chatScreen$/.exec(collection) ?? []
  return room !== undefined && isIn(asker, documents(`chatRooms/${room}`))
}

export function mayWrite(asker: Asker, path: string, before: Documents, after: Documents): boolean {
  const next = after(path)
  if (!asker || !next) return false
  const [, room, message, user] = partsOf(path)
  if (room) return isRoomOf(asker, room, next) && mayChangeRoom(asker, before(path), next)
  if (message) {
    const isOwn = next['sender'] === asker && isIn(asker, after(`chatRooms/${message}`))
    return isOwn && !before(path) && text(next['text']).length <= maxLength && hasOnly(next, messageKeys)
  }
  return user === asker && hasOnly(next, userKeys)
}

/** A chat of two people, the asker among them, with the id that belongs to them. */
function isRoomOf(asker: string, id: string, room: Json): boolean {
  const emails = emailsOf(room)
  const members = room['members']
  const [one = '', other = ''] = emails
  const isListed = Array.isArray(members) && same(members.map(text), emails)
  return (
    emails.length === 2 && one !== other && isListed && isIn(asker, room) && idsOf(one, other).includes(id)
  )
}

/**
 * Its people stay. Nobody puts words into the other's mouth, types for them, or marks their messages as read; also not
 * with the first words of a chat.
 */
function mayChangeRoom(asker: string, old: Json | undefined, next: Json): boolean {
  if (old && !same(emailsOf(old), emailsOf(next))) return false
  const isUntouched = ['userEmail', 'lastestMessage'].every((key) => old?.[key] === next[key])
  const [typing, nextTyping] = [record(old?.['typing']), record(next['typing'])]
  const typists = Object.keys({ ...typing, ...nextTyping }).filter((one) => typing[one] !== nextTyping[one])
  const more = unreadOfPartner(asker, next) - unreadOfPartner(asker, old)
  return (
    (isUntouched || next['userEmail'] === asker) &&
    typists.every((one) => one === asker) &&
    (more === 0 || more === 1)
  )
}

function unreadOfPartner(asker: string, room: Json | undefined): number {
  return Number(records(room?.['users']).find(({ email }) => email !== asker)?.['unread'] ?? 0)
}

const hasOnly = (document: Json, keys: ReadonlySet<string>) =>
  Object.keys(document).every((key) => keys.has(key))

/** The room's id, the id of a message's room, or the user's. */
function partsOf(path: string) {
  return [path, roomPath.exec(path)?.[1], messagePath.exec(path)?.[1], userPath.exec(path)?.[1]] as const
}

const idsOf = (one: string, other: string) => [`${one}-${other}`, `${other}-${one}`]

function same(one: readonly string[], other: readonly string[]): boolean {
  return one.length === other.length && one.every((email) => other.includes(email))
}
