import type { Order } from '@/models/entities/Order'
import type { Models } from '@/models/Models'

/**
 * Lets the shopper pay for the cart on the shop's website, where every way to pay works. Once it is ordered the cart
 * is empty and the answer is the order, of which only the number is known. Without an answer the shopper has left the
 * page, and the cart is as it was. Rejects when the shop doesn't take the cart over.
 */
export function payOnWebsite(_models: Models): Promise<Order | undefined> {
  return Promise.reject(new Error('not built yet'))
}
