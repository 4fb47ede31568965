import { exact } from '@/common/tools/currencyUnits'
import { getPriceProductValue, payable } from '@/common/tools/money'
import type { CartLine } from '@/entities/CartLine'

/**
 * The sums of the cart. Whoever shows, charges or orders takes them from here, so that a thing costs the same
 * everywhere. They are in the shop's own currency.
 */

const now = { onSale: true }

/** What one piece costs without its extras. A product that has no price isn't for sale. */
export function priceOf({ product, variation }: Pick<CartLine, 'product' | 'variation'>): number | undefined {
  return (variation && getPriceProductValue(variation, now)) ?? getPriceProductValue(product, now)
}

/** What one piece costs, with its part of the extras. */
export function unitPrice(line: Omit<CartLine, 'key'>): number {
  return exact(lineTotal(line) / line.quantity)
}

export function lineTotal({ addons, quantity, ...choice }: Omit<CartLine, 'key'>): number {
  const price = priceOf(choice) ?? 0
  return exact(addons.reduce((sum, option) => sum + option.costFor(price, quantity), price * quantity))
}

/** What shoppers read: with taxes where the shop's website shows them so. It is never what is ordered. */
export function shownLineTotal(line: Omit<CartLine, 'key'>): number {
  const { shownTax } = line.product
  return shownTax ? payable(lineTotal(line) * (1 + shownTax)) : lineTotal(line)
}

/** What the goods of a cart cost and what the coupon takes off, as shoppers read it. */
export function shownGoods({ lines, discount }: { lines: readonly CartLine[]; discount: number }) {
  const net = subTotal(lines)
  const shown = exact(lines.reduce((sum, line) => sum + shownLineTotal(line), 0))
  const less = Math.min(discount, net)
  const shownLess = shown === net ? less : payable((less * shown) / net)
  return { subTotal: shown, discount: shownLess, tax: exact(shown - shownLess - net + less) }
}

export function subTotal(lines: readonly CartLine[]): number {
  return exact(lines.reduce((sum, line) => sum + lineTotal(line), 0))
}

interface Amounts {
  readonly subTotal: number
  readonly discount: number
  readonly shipping: number
  readonly taxes: number
  /** What the chosen reward points are worth. */
  readonly reward: number
}

/**
 * What is to be paid. Neither a coupon nor points take off more than there is, and taxes can't be paid with points: the
 * shop works them out on what is left.
 */
export function cartTotal({ subTotal, discount, shipping, taxes, reward }: Amounts): {
  total: number
  reward: number
} {
  const due = Math.max(subTotal - discount, 0) + shipping
  const spent = Math.min(reward, due)
  return { total: exact(due - spent + taxes), reward: exact(spent) }
}
