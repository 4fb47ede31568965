import { plainText } from '@/common/tools/decodeText'
import { number, record, text } from '@/common/tools/read'

export class Tag {
  readonly id: string = ''
  readonly name: string = ''
  readonly slug?: string
  readonly description?: string
  readonly count?: number

  constructor(fields: Partial<Tag> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): Tag {
    const from = record(json)
    return new Tag({
      id: text(from.id) ?? '',
      name: plainText(text(from.name) ?? ''),
      slug: text(from.slug),
      description: text(from.description),
      count: number(from.count),
    })
  }
}
