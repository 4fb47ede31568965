import { advancedSettings } from '@/common/config'
import { S } from '@/messages/S'
import type { CartModel } from '@/models/cart/CartModel'
import { shownGoods } from '@/models/cart/totals'
import type { Cost } from '@/widgets/billRows'
import type { TaxModel } from '../TaxModel'

type Taxes = Pick<TaxModel, 'items' | 'total'>

interface Costs {
  readonly items: readonly Cost[]
  /** The taxes within the amounts; 0 where they stand by themselves. */
  readonly includedTax: number
}

/**
 * How the total of an order comes about: with taxes in each row, or below them, as the shop shows its prices. What the shop
 * has rounded is in none of the rows.
 */
export function costsOf(cart: CartModel, tax: Taxes): Costs {
  const discount = cart.getCouponCost()
  const net = { subTotal: cart.getSubTotal(), discount: Math.min(discount, cart.getSubTotal()), tax: 0 }
  const isIncluded = areIncluded(tax)
  const allTaxes = isIncluded ? listedTaxes(tax) : (tax.total ?? 0)
  const goods = shownGoods({ lines: cart.lines, discount })
  const goodsTax = Math.abs(goods.tax)
  const shipping = cart.getShippingCost()
  const shippingTax = tax.total === undefined ? 0 : allTaxes - goodsTax
  // An order that goes abroad can have other taxes than the shop shows. Then it is written as the shop keeps its prices.
  const isAsShown = shippingTax > -CENTS && shippingTax < shipping / 2 + CENTS
  const shown = goods.tax && isAsShown ? goods : net
  const part = shipping > 0 ? (Math.sign(shown.tax) * shippingTax) / shipping : 0
  const holdsTaxes = shown.tax === 0 && isIncluded
  const isWithTax = shown.tax > 0 || holdsTaxes
  return {
    items: [
      { label: S.subtotal, amount: shown.subTotal },
      ...less(S.discount, shown.discount),
      ...parcels(cart, shown.tax && tax.total === undefined ? undefined : 1 + part),
      ...(isWithTax ? [] : taxes(tax)),
      ...(holdsTaxes ? lowerTaxes(tax) : []),
      ...less(S.cartDiscount, cart.rewardTotal),
    ],
    includedTax: isWithTax ? allTaxes : 0,
  }
}

/** What can come from rounding line by line. */
const CENTS = 0.05

function less(label: string, amount: number): Cost[] {
  return amount > 0 ? [{ label, amount: -amount }] : []
}

/** `factor` counts the taxes in; it is absent until they are known. */
function parcels({ needsShipping, selectedShippingMethods }: CartModel, factor: number | undefined): Cost[] {
  if (!needsShipping) return []
  if (selectedShippingMethods.length === 0) return [{ label: S.shipping, amount: undefined }]
  return selectedShippingMethods.flatMap(({ store, shippingMethods: [method] }) => {
    if (!method) return []
    const amount = factor && method.cost * factor
    return { label: method.title, note: store?.name.trim() || undefined, amount, isShipping: true }
  })
}

const listedTaxes = ({ items }: Taxes) => items.reduce((sum, { amount }) => sum + amount, 0)

/** Where prices are kept with their taxes, next to nothing comes on top. The shop still tells how much they are. */
function areIncluded(tax: Taxes): boolean {
  const listed = listedTaxes(tax)
  return tax.total !== undefined && listed > 0 && tax.total <= listed / 2
}

/** What such an order costs less where it goes, unless the shop has only rounded: most keep as many digits as they write. */
function lowerTaxes({ total = 0 }: Taxes): Cost[] {
  const isRounding = Math.abs(total) <= 2 / 10 ** advancedSettings.DefaultCurrency.decimalDigits
  return isRounding ? [] : [{ label: S.tax, amount: total }]
}

function taxes({ items, total }: Taxes): Cost[] {
  if (total !== undefined && items.length > 0)
    return items.map(({ title, amount }) => ({ label: title, amount }))
  return total === 0 ? [] : [{ label: S.tax, amount: total }]
}
