import { shopName } from '@/common/config'
import { openStorage } from '@/common/storage'
import { filledText, flag, list, record, text, texts, type JsonRecord } from '@/common/tools/read'

const vendelo = openStorage('vendelo')

/** A push message that arrived, as the notification screen lists it. */
export class VendeloNotification {
  readonly title: string = ''
  readonly body: string = ''
  /** When it arrived, as a date text. */
  readonly date: string = ''
  /** The shopper has opened it. */
  seen = false

  constructor(fields: Partial<VendeloNotification> = {}) {
    Object.assign(this, fields)
  }

  /** Tells it from the others of a list. */
  get key(): string {
    return `${this.date} ${this.title}`
  }

  /** A message that has just come; some carry their texts as data. Without a title it has the shop's name, as on phones. */
  static fromJsonFirebase(json: unknown): VendeloNotification {
    const from = record(json)
    const [data, shown] = [record(from.data), record(from.notification)]
    const title = filledText(data.title) ?? filledText(shown.title)
    const body = filledText(data.body) ?? filledText(shown.body)
    return new VendeloNotification({
      title: (body && title) ?? shopName,
      body: body ?? title ?? '',
      date: new Date().toISOString(),
    })
  }

  /** The stored notifications, the newest first. Entries without a title or a body are left out. */
  static parseFromListJson(stored: unknown): VendeloNotification[] {
    return texts(stored).flatMap((one) => readStored(one) ?? [])
  }

  /**
   * Stores the notification. Push services may deliver the same message twice in a row: the duplicate, known by its
   * id, is dropped. Some write "null" for a message without an id; such a message is always stored.
   */
  async saveToLocal(id?: string): Promise<void> {
    let isRepeated = false
    if (id && id !== 'null') {
      await vendelo.update('message-id', (last) => {
        isRepeated = last === id
        return id
      })
    }
    if (!isRepeated) await vendelo.update('notifications', (stored) => [this.#stored, ...list(stored)])
  }

  async updateSeen(): Promise<void> {
    const before = this.#stored
    this.seen = true
    await vendelo.update('notifications', (all) =>
      list(all).map((stored) => (stored === before ? this.#stored : stored)),
    )
  }

  async removeFromLocal(): Promise<void> {
    await vendelo.update('notifications', (all) => list(all).filter((stored) => stored !== this.#stored))
  }

  /** To its place among the others. */
  async putBack(): Promise<void> {
    await vendelo.update('notifications', (all) => {
      const entries = list(all)
      const older = entries.findIndex((stored) => (readStored(text(stored) ?? '')?.date ?? '') < this.date)
      return entries.toSpliced(older < 0 ? entries.length : older, 0, this.#stored)
    })
  }

  /** Its entry in the stored list. It is found by this text, as newer entries may have shifted its position. */
  get #stored(): string {
    const { body, title, seen, date } = this
    return JSON.stringify({ body, title, seen, date })
  }
}

function readStored(stored: string): VendeloNotification | undefined {
  let from: JsonRecord
  try {
    from = record(JSON.parse(stored))
  } catch {
    return undefined
  }
  const title = filledText(from.title)
  const body = filledText(from.body)
  if (!title || !body) return undefined
  return new VendeloNotification({ title, body, date: text(from.date) ?? '', seen: flag(from.seen) ?? false })
}
