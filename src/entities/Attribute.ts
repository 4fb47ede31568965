import { decodeText } from '@/common/tools/decodeText'
import { record, text, type JsonRecord } from '@/common/tools/read'

/** An attribute with one chosen option: a variation's defining value, or a product's default choice. */
export class Attribute {
  readonly id?: string
  readonly name: string = ''
  readonly option?: string

  constructor(fields: Partial<Attribute> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): Attribute {
    const from = record(json)
    const option = text(from.option)
    return new Attribute({
      id: text(from.id),
      name: decodeText(text(from.name) ?? ''),
      option: option && decodeText(option),
    })
  }

  toJson(): JsonRecord {
    return { id: this.id ?? null, name: this.name, option: this.option ?? null }
  }
}
