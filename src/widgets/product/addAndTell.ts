import { S } from '@/messages/S'
import type { CartModel } from '@/models/cart/CartModel'
import { showFlash } from '@/kit/notices/showFlash'

/** Adds a product to the cart, and shows a message that says so, or why it failed. Returns whether it was added. */
export function addAndTell(cart: CartModel, addition: Parameters<CartModel['addProductToCart']>[0]): boolean {
  const refusal = cart.addProductToCart(addition)
  if (refusal) showFlash(refusal, { kind: 'error' })
  else showFlash(S.addToCartSuccessfully, { title: addition.product.name })
  return !refusal
}
