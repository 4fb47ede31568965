import { S } from '@/messages/S'
import type { CartModel } from '@/models/cart/CartModel'
import { shownGoods } from '@/models/cart/totals'
import type { TaxModel } from '../TaxModel'

interface Item {
  label: string
  note?: string | undefined
  /** Absent until the shop has said it. */
  amount: number | undefined
  isShipping?: boolean
}

interface OrderBill {
  readonly items: readonly Item[]
  /** The taxes within the amounts; 0 where they stand by themselves. */
  readonly includedTax: number
}

/** How the total of an order comes about. */
export function billOf(cart: CartModel, tax: Pick<TaxModel, 'items' | 'total'>): OrderBill {
  const discount = cart.getCouponCost()
  const goods = shownGoods({ lines: cart.lines, discount })
  const shipping = cart.getShippingCost()
  const shippingTax = (tax.total ?? goods.tax) - goods.tax
  // An order that goes abroad can have other taxes than the shop shows. Then they stand by themselves.
  const isAsShown = shippingTax > -CENTS && shippingTax < shipping / 2 + CENTS
  if (goods.isWithTax && isAsShown) {
    const part = shipping > 0 ? shippingTax / shipping : 0
    return {
      items: [
        { label: S.subtotal, amount: goods.subTotal },
        ...less(S.discount, goods.discount),
        ...parcels(cart, tax.total === undefined ? undefined : 1 + part),
        ...less(S.cartDiscount, cart.rewardTotal),
      ],
      includedTax: tax.total ?? 0,
    }
  }
  // Where prices are kept with their taxes, nothing comes on top. The shop still tells how much they are.
  const includedTax = tax.total === 0 ? tax.items.reduce((sum, { amount }) => sum + amount, 0) : 0
  return {
    items: [
      { label: S.subtotal, amount: cart.getSubTotal() },
      ...less(S.discount, Math.min(discount, cart.getSubTotal())),
      ...parcels(cart, 1),
      ...(includedTax ? [] : taxes(tax)),
      ...less(S.cartDiscount, cart.rewardTotal),
    ],
    includedTax,
  }
}

/** What can come from rounding line by line. */
const CENTS = 0.05

function less(label: string, amount: number): Item[] {
  return amount > 0 ? [{ label, amount: -amount }] : []
}

/** `factor` counts the taxes in; it is absent until they are known. */
function parcels({ needsShipping, selectedShippingMethods }: CartModel, factor: number | undefined): Item[] {
  if (!needsShipping) return []
  if (selectedShippingMethods.length === 0) return [{ label: S.shipping, amount: undefined }]
  return selectedShippingMethods.flatMap(({ store, shippingMethods: [method] }) => {
    if (!method) return []
    const amount = factor && method.cost * factor
    return { label: method.title, note: store?.name.trim() || undefined, amount, isShipping: true }
  })
}

function taxes({ items, total }: Pick<TaxModel, 'items' | 'total'>): Item[] {
  if (total !== undefined && items.length > 0)
    return items.map(({ title, amount }) => ({ label: title, amount }))
  return total === 0 ? [] : [{ label: S.tax, amount: total }]
}
