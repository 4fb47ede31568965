import { actionBound, makeObservable, observableRef, runInAction } from 'mobx'
import { printLog } from '@/common/log'
import type { JsonStore } from '@/common/storage'
import { isRecord, type JsonRecord, list } from '@/common/tools/read'

type Kept = string | { id: string; toJson(): JsonRecord }
/** An item as the app or as the device has it. */
type Form = string | { id?: unknown }
type Change<Item> = <F extends Form>(items: readonly F[], as: (item: Item) => F) => readonly F[]

const keyOf = (item: Form) => (typeof item === 'string' ? item : item.id)

/**
 * A list that the device keeps: of texts, or of records known by their id. A change shows at once and is made on the
 * kept list as it stands then, so nothing is lost, however early the shopper taps or whatever another window did.
 */
export class StoredList<Item extends Kept> {
  items: readonly Item[] = []
  /** The kept list has been read. */
  readonly ready: Promise<void>

  #place: JsonStore
  #key: string
  #read: (json: unknown) => Item
  /** Counts the changes made here, so that a reading which they overtake is done again. */
  #changes = 0

  constructor(place: JsonStore, key: string, read: (json: unknown) => Item) {
    this.#place = place
    this.#key = key
    this.#read = read
    makeObservable(this, {
      items: observableRef,
      addFirst: actionBound,
      addLast: actionBound,
      remove: actionBound,
      clear: actionBound,
    })
    this.ready = this.#restore()
    place.watch(key, () => void this.#restore())
  }

  /** One that is in the list already moves to the front; what is beyond the limit falls out. */
  addFirst(item: Item, limit = Infinity): void {
    this.#change((items, as) =>
      [as(item), ...items.filter((other) => keyOf(other) !== keyOf(item))].slice(0, limit),
    )
  }

  /** One that is in the list already keeps its place. */
  addLast(item: Item): void {
    this.#change((items, as) =>
      items.some((other) => keyOf(other) === keyOf(item)) ? items : [...items, as(item)],
    )
  }

  remove(item: Form): void {
    this.#change((items) => items.filter((other) => keyOf(other) !== keyOf(item)))
  }

  clear(): void {
    this.#change(() => [])
  }

  #change(change: Change<Item>): void {
    this.items = change(this.items, (item) => item)
    this.#changes++
    this.#place
      .update(this.#key, (kept) =>
        change<Form>(list(kept).filter(isForm), (item) => (typeof item === 'string' ? item : item.toJson())),
      )
      .catch((error: unknown) => printLog(`[StoredList] ${this.#key} not kept: ${String(error)}`))
  }

  async #restore(): Promise<void> {
    let changes: number
    let kept: Item[]
    do {
      changes = this.#changes
      kept = list(await this.#place.get(this.#key)).map(this.#read)
    } while (changes !== this.#changes)
    runInAction(() => (this.items = kept))
  }
}

function isForm(value: unknown): value is Form {
  return typeof value === 'string' || isRecord(value)
}
