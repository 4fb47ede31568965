/*
 * Checks how `billOf` splits an order into rows, with taxes inside the amounts, unknown, or in a
 * row of their own. The helper fills a cart, compares the sum of the rows with the cart's own
 * total, and returns the rows as text for the table of cases.
 */
import { expect, it } from 'vitest'
import { Coupon } from '@/entities/Coupon'
import { Product } from '@/entities/Product'
import { ShippingMethod } from '@/entities/ShippingMethod'
import { Tax } from '@/entities/Tax'
import { CartModel } from '@/models/cart/CartModel'
import { billOf } from './billOf'

/** Two things for 89 and 8 each, which the shop shows with a tax of 8 %. */
function order({
  discount = 0,
  ship = 5,
  tax,
}: {
  discount?: number
  ship?: number
  tax: number | undefined
}) {
  const cart = new CartModel({}, {})
  cart.addProductToCart({ product: new Product({ id: '1', price: 89, shownTax: 0.08 }) })
  cart.addProductToCart({ product: new Product({ id: '2', price: 8, shownTax: 0.08 }) })
  if (discount) Object.assign(cart.coupon, { couponObj: new Coupon({ code: 'save' }), discount })
  cart.setSelectedMethods([{ shippingMethods: [new ShippingMethod({ title: 'Post', cost: ship })] }])
  cart.setTaxesTotal(tax ?? 0)
  const items = tax ? [new Tax({ title: 'VAT', amount: tax })] : []
  const bill = billOf(cart, { items, total: tax })
  const sum = bill.items.reduce((sum, { amount = 0 }) => sum + amount, 0)
  // Left out while the tax is unknown, because the shipping row then has no amount and would count
  // as 0.
  if (tax !== undefined) expect(sum).toBeCloseTo(cart.getTotal(), 6)
  return bill.items
    .map(({ label, amount }) => `${label} ${amount && Number(amount.toFixed(2))}`)
    .concat(bill.includedTax ? `with ${bill.includedTax}` : [])
}

// The goods cost 97, or 104.76 with 8 %, which is 7.76 of tax. Of 8.16 in all, 0.40 is left for
// shipping, hence `Post 5.4`. Of 25.5 it would be 17.74, more than half the shipping cost, so
// prices go without tax and VAT gets its row.
it.each<[what: string, cart: Parameters<typeof order>[0], rows: string[]]>([
  ['with its taxes', { tax: 8.16 }, ['Subtotal 104.76', 'Post 5.4', 'with 8.16']],
  ['before they are known', { tax: undefined }, ['Subtotal 104.76', 'Post undefined']],
  ['with shipping that is not taxed', { tax: 7.76 }, ['Subtotal 104.76', 'Post 5', 'with 7.76']],
  [
    'with a coupon',
    { discount: 9.7, tax: 7.38 },
    ['Subtotal 104.76', 'Discount -10.48', 'Post 5.4', 'with 7.38'],
  ],
  ['that goes abroad', { tax: 0 }, ['Subtotal 97', 'Post 5']],
  ['to where taxes are higher', { tax: 25.5 }, ['Subtotal 97', 'Post 5', 'VAT 25.5']],
])('writes an order %s so that it adds up', (_, cart, rows) => {
  expect(order(cart)).toEqual(rows)
})
