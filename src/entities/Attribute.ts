import { decodeText } from '@/common/tools/decodeText'
import { text, type JsonRecord } from '@/common/tools/read'
import { readFields, writeFields, type StoredForm } from '@/common/tools/storedFields'

/** An attribute with one chosen option: a variation's defining value, or a product's default choice. */
export class Attribute {
  readonly id?: string
  readonly name: string = ''
  /** "pa_size" for an attribute that products share. */
  readonly slug?: string
  readonly option?: string
  /** What the shop calls the option: "weis" for "Weiß". Variations tell it. */
  readonly optionSlug?: string

  constructor(fields: Partial<Attribute> = {}) {
    Object.assign(this, fields)
  }

  /** The shop's form and the stored one are the same. */
  static fromJson(json: unknown): Attribute {
    return new Attribute(readFields(json, form))
  }

  toJson(): JsonRecord {
    return writeFields(this, form)
  }
}

const form: StoredForm<Attribute> = {
  id: { read: text },
  name: { read: (json) => decodeText(text(json) ?? '') },
  slug: false,
  option: { read: (json) => text(json) && decodeText(text(json) ?? '') },
  optionSlug: false,
}
