import { S } from '@/messages/S'
import { Order } from '@/entities/Order'
import type { Models } from '@/models/Models'
import { Services } from '@/services/Services'
import { openShopPage } from '@/widgets/payment/openShopPage'
import { readOrderNumber } from '@/widgets/payment/readOrderNumber'

/**
 * Lets the shopper pay for the cart on the shop's website, where every way to pay works. Answers the order, of which
 * only the number is known, or nothing when the shopper has left the page. Rejects when the shop doesn't take the cart
 * over.
 */
export async function payOnWebsite({ app, cart, user: { user } }: Models): Promise<Order | undefined> {
  // The website asks for the money itself: it has always been sent "paid", and looks at what really came.
  const body = { ...Order.toJson(cart, user?.id, true), token: user?.cookie ?? null }
  const url = await Services.getCheckoutUrl(body, app.langCode)
  const number = await openShopPage({ url, title: S.payment, readAddress: readOrderNumber })
  return number === undefined ? undefined : new Order({ number })
}
