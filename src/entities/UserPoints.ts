import { list, number, record, text } from '@/common/tools/read'

interface UserEvent {
  readonly id: string
  /** As the shop words it, such as "2 days ago". */
  readonly date: string
  readonly description: string
  readonly points: string
}

/** The shopper's points and where they came from. */
export class UserPoints {
  readonly points: number = 0
  readonly events: readonly UserEvent[] = []

  constructor(fields: Partial<UserPoints> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): UserPoints {
    const from = record(json)
    return new UserPoints({
      points: number(from.points_balance) ?? 0,
      events: list(from.events)
        .map(record)
        .map((event) => ({
          id: text(event.id) ?? '',
          date: text(event.date_display_human) ?? '',
          description: text(event.description) ?? '',
          points: text(event.points) ?? '',
        })),
    })
  }
}
