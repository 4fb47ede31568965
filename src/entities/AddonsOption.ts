import { text, type JsonRecord } from '@/common/tools/read'
import { or, priceField, readFields, writeFields, type StoredForm } from '@/common/tools/storedFields'

/** One option of an add-on group. For a typed text the label is what the shopper typed. */
export class AddonsOption {
  /** The name of the group it belongs to. */
  readonly parent?: string
  readonly label: string = ''
  /** Money, or per cent of the product's price; absent where it is free. */
  readonly price?: number
  /** "flat_fee" is paid once for all pieces, "percentage_based" is per cent; any other is paid for each piece. */
  readonly priceType?: string
  readonly isDefault: boolean = false

  constructor(fields: Partial<AddonsOption> = {}) {
    Object.assign(this, fields)
  }

  /** The shop's form and the stored one are the same. */
  static fromJson(json: unknown): AddonsOption {
    return new AddonsOption(readFields(json, form))
  }

  /** What it adds to so many pieces of a product that costs so much. */
  costFor(price: number, quantity = 1): number {
    const { price: own = 0, priceType } = this
    if (priceType === 'flat_fee') return own
    return (priceType === 'percentage_based' ? (price * own) / 100 : own) * quantity
  }

  toJson(): JsonRecord {
    return writeFields(this, form)
  }
}

const form: StoredForm<AddonsOption> = {
  parent: { read: text },
  label: or(text, ''),
  price: priceField,
  priceType: { key: 'price_type', read: text },
  isDefault: {
    key: 'default',
    read: (json) => json === '1',
    write: (isDefault) => (isDefault ? '1' : '0'),
  },
}
