import { records, text, type Json } from '../http/read.ts'
import type { DocumentQuery } from './CloudDocuments.ts'

/** The verified e-mail address of whoever asks. */
export type Asker = string | undefined

/** What the documents hold, by path. */
export type Documents = (path: string) => Json | undefined

const roomPath = /^chatRooms\/([^/]+)$/
const messagePath = /^chatRooms\/([^/]+)\/chatScreen\/[^/]+$/
const userPath = /^users\/([^/]+)$/

const userKeys = new Set(['chatWith', 'deviceToken', 'isOnline'])

const emailsOf = (room: Json | undefined) => records(room?.['users']).map(({ email }) => text(email))
const isIn = (asker: Asker, room: Json | undefined) => Boolean(asker) && emailsOf(room).includes(asker ?? '')

/** Nobody but its two people learns of a room. That there is none, anybody signed in may learn. */
export function mayRead(asker: Asker, path: string, documents: Documents): boolean {
  if (!asker) return false
  const [, room, message, user] = partsOf(path)
  if (room) return !documents(path) || isIn(asker, documents(path))
  if (message) return isIn(asker, documents(`chatRooms/${message}`))
  if (user)
    return user === asker || idsOf(asker, user).some((id) => isIn(asker, documents(`chatRooms/${id}`)))
  return false
}

/** A query must ask for no more than the asker may see. */
export function mayList(asker: Asker, { collection, has }: DocumentQuery, documents: Documents): boolean {
  if (!asker) return false
  if (collection === 'chatRooms') return has?.[0] === 'members' && has[1] === asker
  const [, room] = /^chatRooms\/([^/]+)\/chatScreen$/.exec(collection) ?? []
  return room !== undefined && isIn(asker, documents(`chatRooms/${room}`))
}

export function mayWrite(asker: Asker, path: string, before: Documents, after: Documents): boolean {
  if (!asker) return false
  const [, room, message, user] = partsOf(path)
  if (room) {
    const [old, next] = [before(path), after(path)]
    const emails = emailsOf(next)
    const isSame = !old || (isIn(asker, old) && same(emailsOf(old), emails))
    const members = next?.['members']
    const isListed = Array.isArray(members) && same(members.map(text), emails)
    const [one = '', other = ''] = emails
    return isSame && isListed && isIn(asker, next) && emails.length === 2 && idsOf(one, other).includes(room)
  }
  if (message) {
    return !before(path) && isIn(asker, after(`chatRooms/${message}`)) && after(path)?.['sender'] === asker
  }
  return user === asker && Object.keys(after(path) ?? {}).every((key) => userKeys.has(key))
}

/** The room's id, the id of a message's room, or the user's. */
function partsOf(path: string) {
  return [path, roomPath.exec(path)?.[1], messagePath.exec(path)?.[1], userPath.exec(path)?.[1]] as const
}

const idsOf = (one: string, other: string) => [`${one}-${other}`, `${other}-${one}`]

function same(one: readonly string[], other: readonly string[]): boolean {
  return one.length === other.length && one.every((email) => other.includes(email))
}
