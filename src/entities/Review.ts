import { decodeText } from '@/common/tools/decodeText'
import { date, filledText, number, record, text } from '@/common/tools/read'

/** What a shopper wrote about a vendor's store. */
export class Review {
  readonly id: string = ''
  readonly name: string = ''
  /** May hold HTML. */
  readonly content: string = ''
  readonly rating: number = 0
  readonly createdAt?: Date
  readonly avatar?: string

  constructor(fields: Partial<Review> = {}) {
    Object.assign(this, fields)
  }

  static fromDokanJson(json: unknown): Review {
    const from = record(json)
    const author = record(from.author)
    return new Review({
      id: text(from.id) ?? '',
      name: decodeText(text(author.name) ?? ''),
      content: text(from.content) ?? '',
      rating: number(from.rating) ?? 0,
      createdAt: date(from.date),
      avatar: filledText(author.avatar),
    })
  }

  static fromWCFMJson(json: unknown): Review {
    const from = record(json)
    return new Review({
      id: text(from.ID) ?? '',
      name: decodeText(text(from.author_name) ?? ''),
      content: text(from.review_description) ?? '',
      rating: number(from.review_rating) ?? 0,
      createdAt: date(from.created),
      avatar: filledText(from.author_image),
    })
  }
}
