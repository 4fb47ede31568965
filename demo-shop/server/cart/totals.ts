import type { TaxRate } from '../../content/index.ts'
import type { Cents } from '../money.ts'
import type { Shop } from '../Shop.ts'
import { subtotalOf, type CartLine } from './lines.ts'
import type { Rate } from './shipping.ts'

export interface Totals {
  subtotal: Cents
  discount: Cents
  shipping: Cents
  /** Taken off for reward points. */
  reward: Cents
  taxes: TaxLine[]
  tax: Cents
  total: Cents
}

interface TaxLine {
  rate: TaxRate
  /** On the goods, points and coupon already taken off. */
  onGoods: Cents
  onShipping: Cents
}

interface Sum {
  lines: readonly CartLine[]
  /** What the coupon takes off each line. */
  discounts: readonly Cents[]
  rates: readonly Rate[]
  reward: Cents
  /** Where it goes, which decides on the taxes. */
  to: { country: string; state: string }
}

/** Prices don't include taxes: they come on top, line by line, after coupon and points. */
export function addUp(shop: Shop, { lines, discounts, rates, reward, to }: Sum): Totals {
  const subtotal = subtotalOf(lines)
  const discount = discounts.reduce((sum, one) => sum + one, 0)
  const shipping = rates.reduce((sum, { cost }) => sum + cost, 0)
  const off = Math.min(reward, subtotal - discount + shipping)
  const taxes = taxRatesFor(shop, to).map((rate) => ({
    rate,
    onGoods: Math.max(
      0,
      lines.reduce((sum, line, index) => sum + taxOf(rate, line.worth - (discounts[index] ?? 0)), 0) -
        taxOf(rate, off),
    ),
    onShipping: rate.onShipping ? rates.reduce((sum, { cost }) => sum + taxOf(rate, cost), 0) : 0,
  }))
  const tax = taxes.reduce((sum, { onGoods, onShipping }) => sum + onGoods + onShipping, 0)
  return {
    subtotal,
    discount,
    shipping,
    reward: off,
    taxes,
    tax,
    total: subtotal - discount + shipping - off + tax,
  }
}

function taxRatesFor(shop: Shop, { country, state }: { country: string; state: string }): TaxRate[] {
  return shop.catalogue.taxRates.filter(
    (rate) => rate.country === country && (rate.state === undefined || rate.state === state),
  )
}

export function taxOf({ rate }: TaxRate, amount: Cents): Cents {
  return Math.round((amount * rate) / 100)
}
