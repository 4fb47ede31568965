import {
  openCloudAuth,
  openCloudDocuments,
  serverTime,
  type CloudDocument,
  type CloudDocuments,
  type Fields,
} from '@/common/cloud'
import { printLog } from '@/common/log'
import { readChatRoom, roomIds, unreadOf, type ChatPerson, type ChatRoom } from '@/entities/ChatRoom'
import { nextChatTime } from '@/entities/chatTime'
import { Services } from '@/services/Services'

export interface Chat {
  readonly me: ChatPerson
  readonly partner: ChatPerson
}

interface Words {
  /** A retry sends the same id, so that no message is written twice. */
  id: string
  text: string
  isRepeated: boolean
}

export const roomPath = (id: string) => `chatRooms/${id}`
export const messagesOf = (room: string) => `${roomPath(room)}/chatScreen`

/** Two people who write at the same moment may create two chats. Both then use the one with the smaller id. */
export function chooseRoom(
  ids: readonly string[],
  found: readonly (Fields | undefined)[],
): CloudDocument | undefined {
  const rooms = ids.flatMap((id, i) => (found[i] ? [{ id, fields: found[i] }] : []))
  return rooms.toSorted((one, other) => (one.id < other.id ? -1 : 1))[0]
}

/**
 * Whoever was written to keeps the name by which the other found them: an owner of a store answers for the store. The
 * one who wrote first has the name that they go by today.
 */
function knownIn(room: ChatRoom | undefined, me: ChatPerson): ChatPerson {
  const known = room?.people.find(({ email }) => email === me.email)
  const wasFound = known && known.name !== me.email && !room?.id.startsWith(`${me.email}-`)
  return { ...me, name: wasFound ? known.name : me.name }
}

export async function sendMessage(chat: Chat, words: Words): Promise<void> {
  await writeMessage(await openCloudDocuments(), chat, words)
  void notify(chat)
}

/** Writes a message and what the chat says of it, all or nothing. The first message makes the chat. */
export async function writeMessage(
  documents: CloudDocuments,
  { me, partner }: Chat,
  { id, text, isRepeated }: Words,
): Promise<void> {
  const ids = roomIds(me.email, partner.email)
  await documents.transact(async (transaction) => {
    const found = await Promise.all(ids.map((one) => transaction.get(roomPath(one))))
    const document = chooseRoom(ids, found)
    const room = document && readChatRoom(document)
    const message = `${messagesOf(room?.id ?? ids[0])}/${id}`
    // The first try may have succeeded although its answer got lost.
    if (room && isRepeated && (await transaction.get(message))) return
    const createdAt = nextChatTime(document?.fields['createdAt'])
    transaction.merge(roomPath(room?.id ?? ids[0]), {
      users: [
        { ...knownIn(room, me), unread: 0 },
        {
          email: partner.email,
          name: room?.people.find(({ email }) => email === partner.email)?.name ?? partner.name,
          unread: unreadOf(room, partner.email) + 1,
        },
      ],
      members: [me.email, partner.email],
      lastestMessage: text,
      userEmail: me.email,
      createdAt,
      sentAt: serverTime,
      isSeenByAdmin: true,
      userTyping: false,
      adminTyping: false,
      typing: { [me.email]: 0 },
    })
    transaction.merge(message, { text, sender: me.email, image: '', createdAt, sentAt: serverTime })
  })
}

async function notify({ partner }: Chat): Promise<void> {
  try {
    const idToken = await (await openCloudAuth()).idToken()
    await Services.pushNotification({ receiverEmail: partner.email, idToken: idToken ?? '' })
  } catch (error) {
    printLog(`[chat] no notice was sent: ${String(error)}`)
  }
}

export async function markRead(id: string, me: ChatPerson): Promise<void> {
  const documents = await openCloudDocuments()
  await documents.transact(async (transaction) => {
    const fields = await transaction.get(roomPath(id))
    if (!fields) return
    const room = readChatRoom({ id, fields })
    const reader = { ...knownIn(room, me), unread: 0 }
    const users = room.people.map((person) => (person.email === me.email ? reader : person))
    transaction.merge(roomPath(id), { users, isSeenByAdmin: true })
  })
}

export async function tellTyping(id: string, { email }: ChatPerson, isTyping: boolean): Promise<void> {
  const documents = await openCloudDocuments()
  await documents.merge(roomPath(id), {
    userTyping: isTyping,
    typing: { [email]: isTyping ? Date.now() : 0 },
  })
}
