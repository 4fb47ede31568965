import type { CartModel } from '@/models/cart/CartModel'
import { cartTotal, shownGoods } from '@/models/cart/totals'

/** What the goods cost, line for line as the cart shows it. Shipping and taxes come in the checkout, with the address. */
export function cartSums(cart: CartModel) {
  const goods = shownGoods({ lines: cart.lines, discount: cart.getCouponCost() })
  return { ...goods, ...cartTotal({ ...goods, taxes: 0, shipping: 0, reward: cart.rewardTotal }) }
}
