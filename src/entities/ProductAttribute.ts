import { decodeText } from '@/common/tools/decodeText'
import { isRecord, list, record, text, type JsonRecord } from '@/common/tools/read'
import { readFields, writeFields, type StoredForm } from '@/common/tools/storedFields'

interface AttributeOption {
  readonly name: string
  /** Only options of the shop's global attributes have one. */
  readonly slug?: string
  /** The address of a swatch picture, for attributes that are chosen by picture. */
  readonly description?: string
}

export class ProductAttribute {
  readonly id?: string
  readonly name: string = ''
  /** Begins with "pa_" for the shop's global attributes. */
  readonly slug?: string
  options: readonly AttributeOption[] = []

  constructor(fields: Partial<ProductAttribute> = {}) {
    Object.assign(this, fields)
  }

  /** An attribute that variations are chosen by, as the shop's companion plugin describes it. */
  static fromJson(json: unknown): ProductAttribute {
    const from = record(json)
    return ProductAttribute.fromLocalJson({ ...from, name: from.label, slug: from.name })
  }

  /** An attribute in the shop's plain form or in the stored one. */
  static fromLocalJson(json: unknown): ProductAttribute {
    return new ProductAttribute(readFields(json, form))
  }

  get cleanSlug(): string | undefined {
    return this.slug?.replaceAll('pa_', '')
  }

  toJson(): JsonRecord {
    return writeFields(this, form)
  }
}

const form: StoredForm<ProductAttribute> = {
  id: { read: text },
  name: { read: (json) => decodeText(text(json) ?? '') },
  slug: { read: text },
  options: { read: readOptions },
  cleanSlug: false,
}

/** Options are plain texts, or objects with a name and a slug. */
function readOptions(value: unknown): AttributeOption[] {
  return list(value).flatMap((option) => {
    const from = isRecord(option) ? option : { name: option }
    const name = text(from.name)
    return name === undefined
      ? []
      : { name: decodeText(name), slug: text(from.slug), description: text(from.description) }
  })
}
