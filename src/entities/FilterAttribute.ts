import { decodeText } from '@/common/tools/decodeText'
import { record, text } from '@/common/tools/read'

/** A product attribute that the filter offers. */
export class FilterAttribute {
  readonly id: string = ''
  readonly name: string = ''
  readonly slug?: string

  constructor(fields: Partial<FilterAttribute> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): FilterAttribute {
    const from = record(json)
    return new FilterAttribute({
      id: text(from.id) ?? '',
      name: decodeText(text(from.name) ?? ''),
      slug: text(from.slug),
    })
  }
}
