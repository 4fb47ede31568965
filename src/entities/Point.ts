import { exact } from '@/common/tools/currencyUnits'
import { wholePayable } from '@/common/tools/money'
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

  /** What so many of them take off. */
  worthOf(count: number): number {
    const worth = (count * this.cartPriceRate) / this.cartPointsRate
    return worth > 0 && Number.isFinite(worth) ? wholePayable(worth) : 0
  }

  /** How many it takes for an amount. */
  countFor(amount: number): number {
    return Math.ceil(exact((amount * this.cartPointsRate) / this.cartPriceRate))
  }
}
