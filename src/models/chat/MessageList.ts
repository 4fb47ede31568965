import { action, makeObservable, observable, observableRef } from 'mobx'
import { openCloudDocuments } from '@/common/cloud'
import { readChatMessage, type ChatMessage } from '@/entities/ChatMessage'
import { Requests } from '../tools/Requests'
import { uniqueById } from '../tools/uniqueById'
import { messagesOf } from './chatStore'

const PAGE_SIZE = 30

/** The messages of a chat, the oldest first: the latest ones live, older ones page by page. */
export class MessageList extends Requests {
  items: readonly ChatMessage[] = []
  /** The chat's first message is loaded, so there are no older ones. */
  isEnded = false
  /** The latest messages have arrived. */
  isLoaded = false

  readonly room: string

  constructor(room: string) {
    super()
    this.room = room
    makeObservable<this, 'take'>(this, {
      items: observableRef,
      isEnded: observable,
      isLoaded: observable,
      take: action,
    })
  }

  async follow(fail: (error: Error) => void): Promise<() => void> {
    const documents = await openCloudDocuments()
    return documents.watchList(this.#query, (latest) => this.take(latest.map(readChatMessage)), fail)
  }

  loadOlder(): Promise<void> {
    const [oldest] = this.items
    if (!oldest || this.isLoading || this.isEnded) return Promise.resolve()
    return this.request(
      async () => (await openCloudDocuments()).list({ ...this.#query, after: oldest.place }),
      (older) => {
        this.items = uniqueById([...older.map(readChatMessage).toReversed(), ...this.items])
        this.isEnded = older.length < PAGE_SIZE
      },
    )
  }

  private take(latest: ChatMessage[]): void {
    const newest = latest.toReversed()
    const known = new Set(this.items.map(({ id }) => id))
    const isWhole = newest.length < PAGE_SIZE
    // More may have come than the cloud sends at once, while nobody listened: what lies between is loaded again.
    const joins = isWhole || newest.some(({ id }) => known.has(id))
    if (!joins) this.forgetRequest()
    if (!joins || isWhole) this.isEnded = isWhole
    const fresh = newest.filter(({ id }) => !known.has(id))
    if (!joins) this.items = newest
    else if (fresh.length > 0) this.items = [...this.items, ...fresh]
    this.isLoaded = true
  }

  get #query() {
    return {
      collection: messagesOf(this.room),
      orderBy: 'createdAt',
      descending: true,
      limit: PAGE_SIZE,
    } as const
  }
}
