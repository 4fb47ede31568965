import { list, money, number, record, text, type JsonRecord } from '@/common/tools/read'
import { listOf, or, readFields, writeFields, type StoredForm } from '@/common/tools/storedFields'
import { AddonsOption } from './AddonsOption'

/** What the app has controls for. Nothing can be chosen in a group of another type, such as one that wants a file. */
const offeredTypes = new Set(['multiple_choice', 'checkbox', 'custom_textarea'])

/** An extra without a price is free. One whose price can't be read isn't offered, or it would be free too. */
function hasReadablePrice(option: unknown): boolean {
  const price = record(option).price ?? ''
  return price === '' || money(price) !== undefined
}

/** A group of extras sold with a product: one of several, any of several, or a text to type. */
export class ProductAddons {
  readonly name: string = ''
  readonly description?: string
  readonly type?: string
  readonly position?: number
  readonly required: boolean = false
  options: readonly AddonsOption[] = []

  constructor(fields: Partial<ProductAddons> = {}) {
    Object.assign(this, fields)
  }

  /** The shop's form and the stored one are the same. */
  static fromJson(json: unknown): ProductAddons {
    const fields = readFields(json, form)
    const options = offeredTypes.has(fields.type ?? '') ? fields.options : []
    return new ProductAddons({
      ...fields,
      options: options?.map((option) => new AddonsOption({ ...option, parent: fields.name })),
    })
  }

  get isTextAreaType(): boolean {
    return this.type === 'custom_textarea'
  }

  get isRadioButtonType(): boolean {
    return this.type === 'multiple_choice'
  }

  /** The options chosen from the start, by label. */
  get defaultOptions(): Record<string, AddonsOption> {
    const chosen = this.options.filter((option) => option.isDefault)
    return Object.fromEntries(chosen.map((option) => [option.label, option]))
  }

  toJson(): JsonRecord {
    return writeFields(this, form)
  }
}

const form: StoredForm<ProductAddons> = {
  name: or(text, ''),
  description: { read: text },
  type: or(text, ''),
  position: { read: number },
  required: { read: (json) => json === 1, write: (isRequired) => (isRequired ? 1 : 0) },
  options: {
    ...listOf(AddonsOption.fromJson),
    read: (json) => list(json).filter(hasReadablePrice).map(AddonsOption.fromJson),
  },
  isTextAreaType: false,
  isRadioButtonType: false,
  defaultOptions: false,
}
