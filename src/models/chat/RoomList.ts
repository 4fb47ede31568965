import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import { openCloudDocuments } from '@/common/cloud'
import { readChatRoom, unreadOf, type ChatRoom } from '@/entities/ChatRoom'

const PAGE_SIZE = 30

/** The chats of one person, live, the latest first. */
export class RoomList {
  items: readonly ChatRoom[] = []
  isLoading = true
  isEnded = false
  error: unknown = undefined

  #email: string
  #limit = PAGE_SIZE
  #stop = () => {}

  constructor(email: string) {
    this.#email = email
    makeAutoObservable(this, { items: observableRef, error: observableRef }, { autoBind: true })
  }

  get isEmpty(): boolean {
    return this.isEnded && this.items.length === 0
  }

  get unread(): number {
    return this.items.reduce((sum, room) => sum + unreadOf(room, this.#email), 0)
  }

  /** Keeps the list live. Returns the function that ends it. */
  follow(): () => void {
    this.#stop()
    let isWanted = true
    let end = () => {}
    this.isLoading = true
    this.error = undefined
    const limit = this.#limit
    const change = (next: Partial<RoomList>) =>
      runInAction(() => isWanted && Object.assign(this, { isLoading: false, ...next }))
    const fail = (error: Error) => change({ error })
    openCloudDocuments().then((documents) => {
      if (!isWanted) return
      end = documents.watchList(
        {
          collection: 'chatRooms',
          orderBy: 'createdAt',
          descending: true,
          has: ['members', this.#email],
          limit,
        },
        (found) => change({ items: found.map(readChatRoom), isEnded: found.length < limit }),
        fail,
      )
    }, fail)
    this.#stop = () => {
      isWanted = false
      end()
    }
    return () => this.#stop()
  }

  async loadMore(): Promise<void> {
    if (this.isLoading || this.isEnded) return
    if (this.error === undefined) this.#limit += PAGE_SIZE
    this.follow()
  }
}
