/*
 * Checks the rows of `costsOf` for prices shown with taxes, without them, or already holding them.
 * The helper gives the same tax to the cart and to `costsOf`, compares the rows with the cart's
 * total, and returns them as text for the table. What comes on top and what the shop lists are
 * separate inputs, as prices that hold their taxes can have the second without the first.
 */
import { expect, it } from 'vitest'
import { Coupon } from '@/entities/Coupon'
import { Product } from '@/entities/Product'
import { ShippingMethod } from '@/entities/ShippingMethod'
import { Tax } from '@/entities/Tax'
import { CartModel } from '@/models/cart/CartModel'
import { costsOf } from './costsOf'

interface Ordered {
  /**
   * A fraction of the price: 0.08 adds 8 %, and a negative one takes out a tax that the price
   * holds.
   */
  shownTax?: number
  /**
   * An amount before the shown tax, so 9.7 is written as 10.48 at 8 %.
   */
  discount?: number
  /** On top of the prices; absent until the shop has said it. */
  tax: number | undefined
  /** What the shop lists. */
  listed?: number
}

/** Two things for 89 and 8, which the shop shows with a tax of 8 %. */
function order({ shownTax = 0.08, discount = 0, tax, listed = tax }: Ordered) {
  const cart = new CartModel({}, {})
  cart.addProductToCart({ product: new Product({ id: '1', price: 89, shownTax }) })
  cart.addProductToCart({ product: new Product({ id: '2', price: 8, shownTax }) })
  if (discount) Object.assign(cart.coupon, { couponObj: new Coupon({ code: 'save' }), discount })
  cart.setSelectedMethods([{ shippingMethods: [new ShippingMethod({ title: 'Post', cost: 5 })] }])
  cart.setTaxesTotal(tax ?? 0)
  const items = listed ? [new Tax({ title: 'VAT', amount: listed })] : []
  const bill = costsOf(cart, { items, total: tax })
  // The sum may miss the cart's total by a cent: with a tax of 0.01 the rows give 102 and the cart
  // 102.01.
  const sum = bill.items.reduce((sum, { amount = 0 }) => sum + amount, 0)
  // What the shop has rounded gets a row of its own.
  if (tax !== undefined) expect(Math.abs(cart.getTotal() - sum)).toBeLessThan(0.011)
  return bill.items
    .map(({ label, amount }) => `${label} ${amount && Number(amount.toFixed(2))}`)
    .concat(bill.includedTax ? `with ${bill.includedTax}` : [])
}

// For companies, 89 and 8 are shown as 82.41 and 7.41, together 89.82, which takes 7.18 out of the
// goods. The other 0.38 of the listed 7.56 comes out of shipping, leaving 4.62, and the VAT row
// brings the sum back to 102. A tax of -4 is more than rounding, so it gets a row.
it.each<[what: string, cart: Ordered, rows: string[]]>([
  ['with its taxes', { tax: 8.16 }, ['Subtotal 104.76', 'Post 5.4', 'with 8.16']],
  ['before they are known', { tax: undefined }, ['Subtotal 104.76', 'Post undefined']],
  ['with shipping that is not taxed', { tax: 7.76 }, ['Subtotal 104.76', 'Post 5', 'with 7.76']],
  [
    'with a coupon',
    { discount: 9.7, tax: 7.38 },
    ['Subtotal 104.76', 'Discount -10.48', 'Post 5.4', 'with 7.38'],
  ],
  [
    'at prices that hold their taxes',
    { shownTax: 0, tax: 0, listed: 7.56 },
    ['Subtotal 97', 'Post 5', 'with 7.56'],
  ],
  [
    'at prices that hold their taxes, to the cent',
    { shownTax: 0, tax: 0.01, listed: 7.56 },
    ['Subtotal 97', 'Post 5', 'with 7.56'],
  ],
  [
    'at prices that hold higher taxes than there are where it goes',
    { shownTax: 0, tax: -4, listed: 3.56 },
    ['Subtotal 97', 'Post 5', 'Tax -4', 'with 3.56'],
  ],
  [
    'at prices that hold their taxes, for companies',
    { shownTax: 1 / 1.08 - 1, tax: 0, listed: 7.56 },
    ['Subtotal 89.82', 'Post 4.62', 'VAT 7.56'],
  ],
  ['at prices without taxes', { shownTax: 0, tax: 8.16 }, ['Subtotal 97', 'Post 5', 'VAT 8.16']],
  ['that goes abroad', { tax: 0 }, ['Subtotal 97', 'Post 5']],
  ['to where taxes are higher', { tax: 25.5 }, ['Subtotal 97', 'Post 5', 'VAT 25.5']],
])('writes an order %s so that it adds up', (_, cart, rows) => {
  expect(order(cart)).toEqual(rows)
})
