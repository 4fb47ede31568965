import { text, type JsonRecord } from '@/common/tools/read'
import { or, priceField, readFields, writeFields, type StoredForm } from '@/common/tools/storedFields'

/** One option of an add-on group. For a typed text the label is what the shopper typed. */
export class AddonsOption {
  /** The name of the group it belongs to. */
  readonly parent?: string
  readonly label: string = ''
  /** What it adds to the price of one piece; absent where it is free. */
  readonly price?: number
  readonly isDefault: boolean = false

  constructor(fields: Partial<AddonsOption> = {}) {
    Object.assign(this, fields)
  }

  /** The shop's form and the stored one are the same. */
  static fromJson(json: unknown): AddonsOption {
    return new AddonsOption(readFields(json, form))
  }

  toJson(): JsonRecord {
    return writeFields(this, form)
  }
}

const form: StoredForm<AddonsOption> = {
  parent: { read: text },
  label: or(text, ''),
  price: priceField,
  isDefault: {
    key: 'default',
    read: (json) => json === '1',
    write: (isDefault) => (isDefault ? '1' : '0'),
  },
}
