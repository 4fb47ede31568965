import { plainText } from '@/common/tools/decodeText'
import { record, text } from '@/common/tools/read'
import { readAmount } from '@/common/tools/readAmount'

/** A way to ship that the shop offers for the cart. */
export class ShippingMethod {
  readonly id: string = ''
  readonly title: string = ''
  readonly cost: number = 0

  constructor(fields: Partial<ShippingMethod> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): ShippingMethod {
    const from = record(json)
    return new ShippingMethod({
      id: text(from.id) ?? '',
      title: plainText(text(from.label) ?? ''),
      cost: readAmount(from.cost, 0),
    })
  }
}
