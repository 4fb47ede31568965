import { record, text } from '@/common/tools/read'
import { readShopDate } from './readShopDate'

/** What the shop noted on an order. */
export class OrderNote {
  readonly id: string = ''
  readonly dateCreated?: Date
  /** HTML */
  readonly note: string = ''

  constructor(fields: Partial<OrderNote> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): OrderNote {
    const from = record(json)
    return new OrderNote({
      id: text(from.id) ?? '',
      dateCreated: readShopDate(from, 'date_created'),
      note: text(from.note) ?? '',
    })
  }
}
