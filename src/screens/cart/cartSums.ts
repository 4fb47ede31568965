import type { CartModel } from '@/models/cart/CartModel'
import { cartTotal } from '@/models/cart/totals'

/** What the goods cost, line for line as the cart shows it. Shipping is chosen later. */
export function cartSums(cart: CartModel) {
  const subTotal = cart.getSubTotal()
  const discount = Math.min(cart.getCouponCost(), subTotal)
  const taxes = cart.taxesTotal
  return {
    subTotal,
    discount,
    taxes,
    ...cartTotal({ subTotal, discount, taxes, shipping: 0, reward: cart.rewardTotal }),
  }
}
