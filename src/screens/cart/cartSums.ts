import type { CartModel } from '@/models/cart/CartModel'
import { cartTotal } from '@/models/cart/totals'

/** What the goods cost, line for line as the cart shows it. Shipping and taxes come in the checkout, with the address. */
export function cartSums(cart: CartModel) {
  const subTotal = cart.getSubTotal()
  const discount = Math.min(cart.getCouponCost(), subTotal)
  return {
    subTotal,
    discount,
    ...cartTotal({ subTotal, discount, taxes: 0, shipping: 0, reward: cart.rewardTotal }),
  }
}
