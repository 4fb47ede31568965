import { isRecord, record } from '@/common/tools/read'
import { readAmount } from '@/common/tools/readAmount'
import { Coupon } from './Coupon'

/** The shop's answer to a coupon: how much it takes off the cart. */
export class Discount {
  readonly discount: number = 0
  readonly coupon?: Coupon

  constructor(fields: Partial<Discount> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): Discount {
    const from = record(json)
    return new Discount({
      discount: readAmount(from.discount, 0),
      coupon: isRecord(from.coupon) ? Coupon.fromJson(from.coupon) : undefined,
    })
  }
}
