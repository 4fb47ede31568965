import { list, number, record, text, type JsonRecord } from '@/common/tools/read'
import { AddonsOption } from './AddonsOption'

/** What the app has controls for. Nothing can be chosen in a group of another type, such as one that wants a file. */
const offeredTypes = new Set(['multiple_choice', 'checkbox', 'custom_textarea'])

/** An extra without a price is free. One whose price can't be read isn't offered, or it would be free too. */
function hasReadablePrice(option: unknown): boolean {
  const price = record(option).price ?? ''
  return price === '' || number(price) !== undefined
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
    const from = record(json)
    const name = text(from.name) ?? ''
    const type = text(from.type) ?? ''
    return new ProductAddons({
      name,
      description: text(from.description),
      type,
      position: number(from.position),
      required: from.required === 1,
      options: list(offeredTypes.has(type) ? from.options : [])
        .filter(hasReadablePrice)
        .map((json) => new AddonsOption({ ...AddonsOption.fromJson(json), parent: name })),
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
    return {
      name: this.name,
      description: this.description ?? null,
      type: this.type ?? null,
      position: this.position ?? null,
      required: this.required ? 1 : 0,
      options: this.options.map((option) => option.toJson()),
    }
  }
}
