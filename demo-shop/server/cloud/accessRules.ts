import { record, records, text, type Json } from '../../../server/http/read.ts'
import { DAY } from '../../../src/common/tools/milliseconds.ts'
import type { DocumentQuery } from './CloudDocuments.ts'

// `firestore.rules` says the same for a Firebase project, and one test asks both.

/** The confirmed e-mail address of whoever asks, or the phone number that got a code. */
export type Asker = string | undefined

/** What the documents hold, by path. */
export type Documents = (path: string) => Json | undefined

const roomPath = /^chatRooms\/([^/]+)$/
const messagePath = /^chatRooms\/([^/]+)\/chatScreen\/[^/]+$/
const userPath = /^users\/([^/]+)$/

const roomKeys = new Set([
  'users',
  'members',
  'userEmail',
  'lastestMessage',
  'createdAt',
  'sentAt',
  'typing',
  'isSeenByAdmin',
  'userTyping',
  'adminTyping',
])
const messageKeys = new Set(['text', 'sender', 'createdAt', 'sentAt', 'image'])
const userKeys = new Set(['chatWith', 'deviceToken', 'isOnline'])
const personKeys = new Set(['email', 'name', 'unread'])

const emailsOf = (room: Json | undefined) => records(room?.['users']).map(({ email }) => text(email))
const isIn = (asker: Asker, room: Json | undefined) => Boolean(asker) && emailsOf(room).includes(asker ?? '')

/** Nobody but its two people learns of a room, or that there is none. */
export function mayRead(asker: Asker, path: string, documents: Documents): boolean {
  if (!asker) return false
  const [, room, message, user] = partsOf(path)
  if (room && !documents(path)) return room.startsWith(`${asker}-`) || room.endsWith(`-${asker}`)
  if (room) return isIn(asker, documents(path))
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

/** `now` is the cloud's own time, as `after` holds it where it was asked for. */
export function mayWrite(
  asker: Asker,
  path: string,
  before: Documents,
  after: Documents,
  now: unknown,
): boolean {
  const next = after(path)
  if (!asker || !next) return false
  const [, room, message, user] = partsOf(path)
  if (room) return isRoomOf(asker, room, next, after) && mayChangeRoom(asker, before(path), next, now)
  if (message) {
    const isOwn =
      next['sender'] === asker && isRoomOf(asker, message, after(`chatRooms/${message}`) ?? {}, after)
    const isShort = isText(next['text'], 4000) && isText(next['image'] ?? '', 2000)
    const isTimely = isNow(next['createdAt']) && isEqual(next['sentAt'] ?? now, now)
    return isOwn && !before(path) && isShort && isTimely && hasOnly(next, messageKeys)
  }
  const isSound =
    isText(next['deviceToken'] ?? '', 4000) &&
    isText(next['chatWith'] ?? '', 320) &&
    typeof (next['isOnline'] ?? true) === 'boolean'
  return user === asker && hasOnly(next, userKeys) && isSound
}

/** A chat of two people, the asker among them and the shop or a store, with the id that belongs to them. */
function isRoomOf(asker: string, id: string, room: Json, documents: Documents): boolean {
  const emails = emailsOf(room)
  const members = room['members']
  const [one = '', other = ''] = emails
  const isListed = Array.isArray(members) && same(members.map(text), emails)
  return (
    emails.length === 2 &&
    one !== other &&
    isListed &&
    isIn(asker, room) &&
    idsOf(one, other).includes(id) &&
    // One that could also be read as two other addresses would keep those two from writing.
    !/@[^@]*[.][a-z]+-[^@]*[.][a-z]+-[^@]*@/.test(id) &&
    emails.some((email) => documents(`staff/${email}`))
  )
}

/**
 * Its people stay. Nobody puts words into the other's mouth, types for them, or marks their messages as read; also not
 * with the first words of a chat.
 */
function mayChangeRoom(asker: string, old: Json | undefined, next: Json, now: unknown): boolean {
  if (old && !same(emailsOf(old), emailsOf(next))) return false
  const changed = changedKeys(old, next)
  const typing = record(next['typing'])
  const more = unreadOfPartner(asker, next) - unreadOfPartner(asker, old)
  return (
    changed.every((key) => roomKeys.has(key)) &&
    (next['userEmail'] === asker ||
      !changed.some((key) => key === 'userEmail' || key === 'lastestMessage')) &&
    isText(next['lastestMessage'] ?? '', 4000) &&
    records(next['users']).every(isPerson) &&
    (!changed.includes('createdAt') || isNow(next['createdAt'])) &&
    (!changed.includes('sentAt') || isEqual(next['sentAt'], now)) &&
    changedKeys(record(old?.['typing']), typing).every((one) => one === asker) &&
    typeof (typing[asker] ?? 0) === 'number' &&
    ['isSeenByAdmin', 'userTyping', 'adminTyping'].every((key) => typeof (next[key] ?? true) === 'boolean') &&
    (more === 0 || more === 1)
  )
}

const isPerson = (user: Json) =>
  hasOnly(user, personKeys) && isText(user['name'] ?? '', 200) && typeof (user['unread'] ?? 0) === 'number'

function changedKeys(old: Json = {}, next: Json): string[] {
  return Object.keys({ ...old, ...next }).filter((key) => !isEqual(old[key], next[key]))
}

const isEqual = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)

function unreadOfPartner(asker: string, room: Json | undefined): number {
  return Number(records(room?.['users']).find(({ email }) => email !== asker)?.['unread'] ?? 0)
}

/** The writer's clock may show another day than the cloud's, but not another week. */
function isNow(written: unknown): boolean {
  const dayIn = (time: number) => new Date(time).toISOString().slice(0, 10)
  return (
    typeof written === 'string' &&
    written.length <= 30 &&
    written >= dayIn(Date.now() - DAY) &&
    written < dayIn(Date.now() + 2 * DAY)
  )
}

function isText(value: unknown, maxLength: number): boolean {
  return typeof value === 'string' && value.length <= maxLength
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
