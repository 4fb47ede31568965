import { S } from '@/messages/S'
import type { CartModel } from '@/models/cart/CartModel'
import { showFlash } from '@/kit/showFlash'

/** Puts a product into the cart and tells the shopper so, or why it can't be had. Answers whether it is in. */
export function addAndTell(cart: CartModel, addition: Parameters<CartModel['addProductToCart']>[0]): boolean {
  const refusal = cart.addProductToCart(addition)
  if (refusal) showFlash(refusal, { kind: 'error' })
  else showFlash(S.addToCartSuccessfully, { title: addition.product.name })
  return !refusal
}
