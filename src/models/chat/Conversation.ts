import { actionBound, makeObservable, observable, observableRef, runInAction, computed } from 'mobx'
import { openCloudDocuments, type Fields } from '@/common/cloud'
import { errorText } from '@/common/http/ShopError'
import { printLog } from '@/common/log'
import { list, record, text } from '@/common/tools/read'
import { keepTypedText, typedBefore } from '@/common/typedText'
import {
  partnerOf,
  readChatRoom,
  roomIds,
  unreadOf,
  type ChatPerson,
  type ChatRoom,
} from '@/entities/ChatRoom'
import { showInCloud } from '../cloudUser'
import { latest } from '../tools/latest'
import { chooseRoom, markRead, roomPath, sendMessage, tellTyping, type Chat } from './chatStore'
import { MessageList } from './MessageList'
import { TypingNotice } from './TypingNotice'

/** What a reload has cut off is sent again: the cloud knows by the id whether it has come. */
function readUnsent(kept: string | undefined): Outgoing[] {
  return list(JSON.parse(kept ?? '[]')).map((one) => {
    const { id, text: words } = record(one)
    return { id: text(id) ?? '', text: text(words) ?? '', state: 'failed' }
  })
}

/** A message on its way. */
export interface Outgoing {
  readonly id: string
  readonly text: string
  readonly state: 'sending' | 'sent' | 'failed'
  readonly error?: string
}

const logFailure = (error: unknown) => printLog(`[chat] ${String(error)}`)

/** The chat with one person. It outlives its page, with what was typed and what could not be sent. */
export class Conversation {
  readonly chat: Chat
  /** Absent before the first message. */
  room: ChatRoom | undefined = undefined
  messages: MessageList | undefined = undefined
  /** Nobody has written yet. */
  isNew = false
  error: unknown = undefined
  /** What stands in the field, whose form has the name. */
  draft: string
  readonly formName: string
  outgoing: readonly Outgoing[] = []

  #isPresent = false
  #isMarking = false
  #stops: (() => void)[] = []
  #queue: Promise<unknown> = Promise.resolve()
  #presence: Promise<unknown> = Promise.resolve()
  #typing: TypingNotice
  #startTyping = latest()

  constructor(chat: Chat) {
    this.chat = chat
    this.formName = `chat-${chat.partner.email}`
    const before = typedBefore(this.formName)
    this.draft = text(before.draft) ?? ''
    this.outgoing = readUnsent(text(before.unsent))
    keepTypedText(this.formName)
    this.#typing = new TypingNotice((isTyping) => {
      const isWanted = this.#startTyping()
      // Each message ends the typing, so this comes after those on their way.
      this.#queue
        .then(async () => {
          if (this.room && isWanted()) await tellTyping(this.room.id, chat.me, isTyping)
        })
        .catch(logFailure)
    })
    makeObservable<this, 'show' | 'fail'>(this, {
      room: observableRef,
      messages: observableRef,
      isNew: observable,
      error: observableRef,
      draft: observable,
      outgoing: observableRef,
      partner: computed,
      waiting: computed,
      follow: actionBound,
      type: actionBound,
      send: actionBound,
      remove: actionBound,
      show: actionBound,
      fail: actionBound,
    })
  }

  /** As they call themselves. Opened from a notice, the address is all that is known. */
  get partner(): ChatPerson {
    const { me, partner } = this.chat
    const known = partner.name === partner.email && this.room ? partnerOf(this.room, me.email) : undefined
    return known ?? partner
  }

  /** Outgoing messages that haven't come back from the cloud yet. */
  get waiting(): readonly Outgoing[] {
    const arrived = new Set(this.messages?.items.map(({ id }) => id))
    return this.outgoing.filter(({ id }) => !arrived.has(id))
  }

  /** Keeps the messages live. Returns the function that ends it. */
  follow(): () => void {
    this.#stop()
    this.error = undefined
    this.outgoing = this.outgoing.filter(({ state }) => state !== 'sent')
    this.sendAllAgain()
    const ids = roomIds(this.chat.me.email, this.chat.partner.email)
    const found = new Map<string, Fields | undefined>()
    this.#begin(async () => {
      const documents = await openCloudDocuments()
      const stops = ids.map((id) => {
        const take = (fields: Fields | undefined) => {
          found.set(id, fields)
          if (found.size === ids.length)
            this.show(
              ids,
              ids.map((one) => found.get(one)),
            )
        }
        return documents.watch(roomPath(id), take, this.fail)
      })
      return () => stops.forEach((stop) => stop())
    })
    if (this.messages) this.#followMessages(this.messages)
    return () => this.#stop()
  }

  /** Whether the shopper is looking. Only then are messages read, and only then do they need no notice. */
  setPresent(isPresent: boolean): void {
    this.#isPresent = isPresent
    if (!isPresent) this.#typing.stop()
    const { me, partner } = this.chat
    this.#presence = this.#presence
      .then(() => showInCloud(me.email, { chatWith: isPresent ? partner.email : null }))
      .catch(logFailure)
    this.#markRead()
  }

  type(draft: string): void {
    this.draft = draft
    if (draft === '') this.#typing.stop()
    else this.#typing.type()
  }

  /** Messages arrive in the order in which they were sent. */
  send(text: string): void {
    this.draft = ''
    this.#typing.forget()
    this.#startTyping()
    const id = crypto.randomUUID()
    this.outgoing = [...this.outgoing, { id, text, state: 'sending' }]
    this.#deliver({ id, text, isRepeated: false })
  }

  sendAgain({ id, text }: Outgoing): void {
    this.#change(id, { state: 'sending' })
    this.#deliver({ id, text, isRepeated: true })
  }

  sendAllAgain(): void {
    for (const one of this.outgoing) if (one.state === 'failed') this.sendAgain(one)
  }

  remove({ id }: Outgoing): void {
    this.outgoing = this.outgoing.filter((one) => one.id !== id)
  }

  private show(ids: readonly string[], found: readonly (Fields | undefined)[]): void {
    const document = chooseRoom(ids, found)
    this.isNew = document === undefined
    this.room = document && readChatRoom(document)
    if (document && this.messages?.room !== document.id) {
      this.messages = new MessageList(document.id)
      this.#followMessages(this.messages)
    }
    this.#markRead()
  }

  private fail(error: Error): void {
    this.error = error
  }

  #followMessages(messages: MessageList): void {
    this.#begin(() => messages.follow(this.fail))
  }

  /** Starts a subscription that ends with the page, even if the page closes before it is ready. */
  #begin(start: () => Promise<() => void>): void {
    let isWanted = true
    let end = () => {}
    this.#stops.push(() => {
      isWanted = false
      end()
    })
    start().then((stop) => {
      if (isWanted) end = stop
      else stop()
    }, this.fail)
  }

  #stop(): void {
    for (const stop of this.#stops.splice(0)) stop()
  }

  #markRead(): void {
    const { room, chat } = this
    const isRead = !room || (room.isSeenByAdmin && unreadOf(room, chat.me.email) === 0)
    if (!this.#isPresent || this.#isMarking || isRead) return
    this.#isMarking = true
    markRead(room.id, chat.me)
      .catch(logFailure)
      .finally(() => (this.#isMarking = false))
  }

  #deliver(words: { id: string; text: string; isRepeated: boolean }): void {
    this.#queue = this.#queue.then(async () => {
      try {
        await sendMessage(this.chat, words)
        this.#change(words.id, { state: 'sent' })
      } catch (error) {
        logFailure(error)
        this.#change(words.id, { state: 'failed', error: errorText(error) })
      }
    })
  }

  #change(id: string, change: Partial<Outgoing>): void {
    runInAction(() => {
      this.outgoing = this.outgoing.map((one) => (one.id === id ? { ...one, ...change } : one))
    })
  }
}

let owner = ''
const kept = new Map<string, Conversation>()
// What was written without a connection is sent as soon as there is one, also when the chat has been left.
globalThis.addEventListener?.('online', () => kept.forEach((one) => one.sendAllAgain()))

/** Returns the same object for the same partner, until somebody else signs in. */
export function conversationOf({ me, partner }: Chat): Conversation {
  if (owner !== me.email) kept.clear()
  owner = me.email
  const known = kept.get(partner.email)
  if (known) return known
  const conversation = new Conversation({ me, partner })
  kept.set(partner.email, conversation)
  return conversation
}
