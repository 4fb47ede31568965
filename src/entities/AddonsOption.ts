import { number, record, text, type JsonRecord } from '@/common/tools/read'

/** One option of an add-on group. For a typed text the label is what the shopper typed. */
export class AddonsOption {
  /** The name of the group it belongs to. */
  readonly parent?: string
  readonly label: string = ''
  readonly price?: string
  readonly isDefault: boolean = false

  constructor(fields: Partial<AddonsOption> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): AddonsOption {
    const from = record(json)
    return new AddonsOption({
      parent: text(from.parent),
      label: text(from.label) ?? '',
      price: text(from.price),
      isDefault: from.default === '1',
    })
  }

  /** What the option adds to the price of one piece. */
  get amount(): number {
    return number(this.price) ?? 0
  }

  toJson(): JsonRecord {
    return {
      parent: this.parent ?? null,
      label: this.label,
      price: this.price ?? null,
      default: this.isDefault ? '1' : '0',
    }
  }
}
