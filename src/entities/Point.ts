import { number, record } from '@/common/tools/read'

/** The points a shopper can spend: `cartPointsRate` of them are worth `cartPriceRate` of money. */
export class Point {
  points = 0
  cartPriceRate = 0
  cartPointsRate = 0

  constructor(fields: Partial<Point> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): Point {
    const from = record(json)
    return new Point({
      points: number(from.points) ?? 0,
      cartPriceRate: number(from.cart_price_rate) ?? 0,
      cartPointsRate: number(from.cart_points_rate) ?? 0,
    })
  }
}
