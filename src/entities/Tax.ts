import { record, text } from '@/common/tools/read'
import { readAmount } from '@/common/tools/readAmount'

/** One tax on the cart. */
export class Tax {
  readonly title: string = ''
  readonly amount: number = 0

  constructor(fields: Partial<Tax> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): Tax {
    const from = record(json)
    return new Tax({ title: text(from.label) ?? '', amount: readAmount(from.value, 0) })
  }
}
