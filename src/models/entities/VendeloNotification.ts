import { date, flag, record, text, type JsonRecord } from '@/common/tools/read'

/** A push message that arrived, as the notification screen lists it. */
export class VendeloNotification {
  title = ''
  body = ''
  /** When it arrived, as a date text. */
  date = ''
  /** The shopper has opened it. */
  seen = false

  constructor(fields: Partial<VendeloNotification> = {}) {
    Object.assign(this, fields)
  }

  /** A message of cloud messaging; some carry their texts as data. */
  static fromJsonFirebase(json: unknown): VendeloNotification {
    const from = record(json)
    const data = record(from.data)
    const source = text(data.title) === undefined ? record(from.notification) : data
    return VendeloNotification.arrived(text(source.title), text(source.body))
  }

  /** The payload of a OneSignal notification. */
  static fromOneSignal(json: unknown): VendeloNotification {
    const from = record(json)
    return VendeloNotification.arrived(text(from.title), text(from.body))
  }

  private static arrived(title = '', body = ''): VendeloNotification {
    return new VendeloNotification({ title, body, date: new Date().toISOString() })
  }

  static fromLocalStorage(json: unknown): VendeloNotification {
    const from = record(json)
    return new VendeloNotification({
      title: text(from.title) ?? '',
      body: text(from.body) ?? '',
      date: date(from.date) ? text(from.date) : '',
      seen: flag(from.seen) ?? false,
    })
  }

  toJson(): JsonRecord {
    return { body: this.body, title: this.title, seen: this.seen, date: this.date }
  }
}
