import { makeAutoObservable, observableRef } from 'mobx'
import { openStorage } from '@/common/storage'
import { VendeloNotification } from '@/entities/VendeloNotification'
import { StoredItem } from './tools/StoredItem'

/** The push messages that the device keeps, the newest first. */
export class NotificationModel {
  /** Absent until they have been read from the device. */
  items: readonly VendeloNotification[] | undefined = undefined

  #kept: StoredItem

  constructor() {
    makeAutoObservable(this, { items: observableRef }, { autoBind: true })
    this.#kept = new StoredItem(openStorage('vendelo'), 'notifications', (kept) => {
      this.items = VendeloNotification.parseFromListJson(kept)
    })
  }

  get unseen(): number {
    return this.items?.filter(({ seen }) => !seen).length ?? 0
  }

  /** A message may come twice: once while the app is open, once when it is tapped. */
  add(notification: VendeloNotification, id: string | undefined): Promise<void> {
    return this.#after(notification.saveToLocal(id))
  }

  markSeen(notification: VendeloNotification): Promise<void> {
    return this.#after(notification.updateSeen())
  }

  /** Returns a function that undoes it. */
  remove(notification: VendeloNotification): () => void {
    this.items = this.items?.filter(({ key }) => key !== notification.key)
    void this.#after(notification.removeFromLocal())
    return () => void this.#after(notification.putBack())
  }

  /** Reads the list again: another window may have changed it. */
  reload(): Promise<void> {
    return this.#kept.reload()
  }

  async #after(change: Promise<void>): Promise<void> {
    await change
    await this.reload()
  }
}
