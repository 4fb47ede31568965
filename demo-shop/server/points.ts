import { records, text } from '../../server/http/read.ts'
import { Refusal } from '../../server/http/Refusal.ts'
import type { Customer } from '../content/index.ts'
import { invalidParameter } from './http/refusals.ts'
import { cents, type Cents } from './money.ts'
import type { Shop } from './Shop.ts'

/** So many points are worth so much money in the cart. */
export const pointsRule = { price: 1, points: 10 }
/** Points earned for each unit of money spent. */
const EARNED = 1

export function balanceOf(customer: Customer): number {
  return customer.points.reduce((sum, { points }) => sum + points, 0)
}

export function pointsFor(amount: Cents): number {
  return Math.ceil((amount * pointsRule.points) / cents(pointsRule.price))
}

/** What can be spent. Points in orders that aren't settled yet are taken. */
export function spendableOf(shop: Shop, customer: Customer): number {
  const taken = [...shop.orders.values()].filter(
    ({ customer: id, settled }) => id === customer.id && !settled,
  )
  return taken.reduce((left, { points }) => left - points, balanceOf(customer))
}

/** The discount for points that a cart asks for. */
export function readReward(shop: Shop, fees: unknown, customer: Customer | undefined): Cents {
  const amount = records(fees).reduce((sum, fee) => {
    const total = Number(text(fee['total']))
    if (!(total <= 0)) throw invalidParameter('fee_lines', 'fee_lines[0][total] must be a discount.')
    return sum + cents(-total)
  }, 0)
  if (amount === 0) return 0
  if (!customer || pointsFor(amount) > spendableOf(shop, customer)) {
    throw new Refusal(400, 'woocommerce_rest_not_enough_points', "Sorry, you don't have enough points.")
  }
  return amount
}

/** Takes the points that an order was paid with, and credits those that it earns. It counts once. */
export function settlePoints(shop: Shop, customer: Customer, id: number): void {
  const order = shop.orders.get(id)
  if (!order || order.customer !== customer.id) {
    throw new Refusal(404, 'woocommerce_rest_shop_order_invalid_id', 'Invalid ID.')
  }
  if (order.settled) return
  order.settled = true
  const write = (points: number, description: string) => {
    if (points !== 0) {
      customer.points.push({ id: shop.nextId(), date: new Date(), description, points, order: id })
    }
  }
  write(-order.points, 'Points redeemed towards purchase')
  // One that nobody may ever pay earns none.
  if (['processing', 'completed'].includes(order.status))
    write(Math.floor((order.totals.total / 100) * EARNED), 'Points earned for purchase')
}
