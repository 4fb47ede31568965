import { decodeText } from '@/common/tools/decodeText'
import { record, text } from '@/common/tools/read'

/** A tag that the filter offers. */
export class FilterTag {
  readonly id: string = ''
  readonly name: string = ''

  constructor(fields: Partial<FilterTag> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): FilterTag {
    const from = record(json)
    return new FilterTag({
      id: text(from.id) ?? '',
      name: decodeText(text(from.name) ?? ''),
    })
  }
}
