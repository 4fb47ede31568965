import { plainText } from '@/common/tools/decodeText'
import { filledText, record, text } from '@/common/tools/read'

/** A way to pay that the shop offers for the cart. */
export class PaymentMethod {
  /** The gateway, such as "cod", "paypal" or "stripe". */
  readonly id: string = ''
  readonly title: string = ''
  readonly description?: string
  readonly enabled: boolean = true

  constructor(fields: Partial<PaymentMethod> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): PaymentMethod {
    const from = record(json)
    const description = filledText(from.description)
    return new PaymentMethod({
      id: text(from.id) ?? '',
      title: plainText(filledText(from.title) ?? text(from.method_title) ?? ''),
      description: description && plainText(description),
    })
  }
}
