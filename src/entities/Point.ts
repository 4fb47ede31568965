import { record } from '@/common/tools/read'
import { readAmount } from '@/common/tools/readAmount'

/** The points a shopper can spend: `cartPointsRate` of them are worth `cartPriceRate` of money. */
export class Point {
  readonly points: number = 0
  readonly cartPriceRate: number = 0
  readonly cartPointsRate: number = 0

  constructor(fields: Partial<Point> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): Point {
    const from = record(json)
    return new Point({
      points: readAmount(from.points),
      cartPriceRate: readAmount(from.cart_price_rate),
      cartPointsRate: readAmount(from.cart_points_rate),
    })
  }
}
