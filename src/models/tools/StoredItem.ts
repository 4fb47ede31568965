import { runInAction } from 'mobx'
import type { JsonStorage } from '@/common/storage'

/**
 * An item that is stored on the device and shown by a model. The model shows a change at once; the stored item gets
 * the same change applied to its latest state. So nothing is lost when the shopper taps before the item was read,
 * or when another window has changed it.
 */
export class StoredItem {
  /** The model shows what was kept. */
  readonly ready: Promise<void>
  /** Whether the device has told what it keeps. It may not answer. */
  isRead = false

  #place: JsonStorage
  #key: string
  #show: (kept: unknown) => void
  #changes = 0

  /** `show` gets what is kept, and again whenever another window has changed it. */
  constructor(place: JsonStorage, key: string, show: (kept: unknown) => void) {
    this.#place = place
    this.#key = key
    this.#show = show
    this.ready = this.reload()
    place.watch(key, () => void this.reload())
  }

  change(edit: (kept: unknown) => unknown): Promise<void> {
    this.#changes++
    return this.#place.update(this.#key, edit)
  }

  /**
   * Shows the stored value. If the model changes it meanwhile, the value is stale and is read again. What can't be read isn't
   * taken for absent: the model goes on with what it has.
   */
  async reload(): Promise<void> {
    let changes: number
    let kept: unknown
    do {
      changes = this.#changes
      try {
        kept = await this.#place.read(this.#key)
      } catch {
        return
      }
    } while (changes !== this.#changes)
    this.isRead = true
    runInAction(() => this.#show(kept))
  }
}
