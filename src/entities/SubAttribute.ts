import { decodeText } from '@/common/tools/decodeText'
import { record, text } from '@/common/tools/read'

/** One term of a filterable attribute, such as a single colour. */
export class SubAttribute {
  readonly id: string = ''
  readonly name: string = ''
  readonly slug?: string

  constructor(fields: Partial<SubAttribute> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): SubAttribute {
    const from = record(json)
    return new SubAttribute({
      id: text(from.id) ?? '',
      name: decodeText(text(from.name) ?? ''),
      slug: text(from.slug),
    })
  }
}
