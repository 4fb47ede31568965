import { actionBound, computed, makeObservable, observableRef } from 'mobx'
import type { JsonStorage } from '@/common/storage'
import { isRecord, type JsonRecord, list } from '@/common/tools/read'
import { StoredItem } from './StoredItem'

type Kept = string | { id: string; toJson(): JsonRecord }
/** An item as the app or as the device has it. */
type Form = string | { id?: unknown }
type Change<Item> = <F extends Form>(items: readonly F[], as: (item: Item) => F) => readonly F[]

const keyOf = (item: Form) => (typeof item === 'string' ? item : String(item.id))

/** A list that the device keeps: of texts, or of records known by their id. */
export class StoredList<Item extends Kept> {
  /** What came from the device stays as it was stored until somebody asks for it: to read hundreds takes time. */
  private entries: readonly Form[] = []

  #kept: StoredItem
  #read: (json: Form) => Item
  #known = new WeakMap<object, Item>()

  constructor(place: JsonStorage, key: string, read: (json: Form) => Item) {
    makeObservable<this, 'entries'>(this, {
      entries: observableRef,
      items: computed,
      keys: computed,
      addFirst: actionBound,
      addLast: actionBound,
      update: actionBound,
      remove: actionBound,
      clear: actionBound,
    })
    this.#read = read
    this.#kept = new StoredItem(place, key, (kept) => (this.entries = forms(kept)))
  }

  /** What the device keeps has been read. */
  get ready(): Promise<void> {
    return this.#kept.ready
  }

  get items(): readonly Item[] {
    return this.entries.map(this.#itemOf)
  }

  /** The texts, or the ids of the records. */
  get keys(): ReadonlySet<string> {
    return new Set(this.entries.map(keyOf))
  }

  /** One that is in the list already moves to the front; what is beyond the limit falls out. */
  addFirst(item: Item, limit = Infinity): void {
    this.#change((items, as) =>
      [as(item), ...items.filter((other) => keyOf(other) !== keyOf(item))].slice(0, limit),
    )
  }

  /** One that is in the list already keeps its place. With `next` it comes before that one, if it is still there. */
  addLast(item: Item, next?: Form): void {
    this.#change((items, as) => {
      if (items.some((other) => keyOf(other) === keyOf(item))) return items
      const place = next === undefined ? -1 : items.findIndex((other) => keyOf(other) === keyOf(next))
      return items.toSpliced(place < 0 ? items.length : place, 0, as(item))
    })
  }

  /** Shows these as they are by now, each in its place. Whatever has left the list meanwhile stays out. */
  update(renewed: readonly Item[]): void {
    const byKey = new Map(renewed.map((item) => [keyOf(item), item]))
    this.#change((items, as) =>
      items.map((old) => {
        const item = byKey.get(keyOf(old))
        return item === undefined ? old : as(item)
      }),
    )
  }

  remove(item: Form): void {
    this.#change((items) => items.filter((other) => keyOf(other) !== keyOf(item)))
  }

  clear(): void {
    this.#change(() => [])
  }

  #itemOf = (entry: Form): Item => {
    if (typeof entry === 'string') return this.#read(entry)
    const item = this.#known.get(entry) ?? this.#read(entry)
    this.#known.set(entry, item)
    return item
  }

  /** The same change on the records that show and on their stored forms. */
  #change(change: Change<Item>): void {
    this.entries = change<Form>(this.entries, (item) => {
      if (typeof item !== 'string') this.#known.set(item, item)
      return item
    })
    void this.#kept.change((kept) => change<Form>(forms(kept), write))
  }
}

const write = (item: Kept): Form => (typeof item === 'string' ? item : item.toJson())

/** What can be read of a stored list. */
function forms(kept: unknown): Form[] {
  return list(kept).filter((form): form is Form =>
    isRecord(form) ? Boolean(form.id) : typeof form === 'string',
  )
}
