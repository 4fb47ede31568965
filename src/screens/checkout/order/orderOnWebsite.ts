import { serverSettings, shopName } from '@/common/config'
import { joinAddress, withQuery } from '@/common/http/address'
import { isOfShop } from '@/common/http/isOfShop'
import { platform } from '@/common/platform'
import { S } from '@/messages/S'
import type { CartLine } from '@/entities/CartLine'
import { isPlainChoice } from '@/entities/isPlainChoice'
import { Order } from '@/entities/Order'
import type { Models } from '@/models/Models'
import { showFlash } from '@/kit/notices/showFlash'
import { askShopper } from '@/kit/overlays/askShopper'
import { openShopPage } from '@/widgets/webPage/openShopPage'
import { openWebPage } from '@/widgets/webPage/openWebPage'
import { readOrder } from './readOrderNumber'

/**
 * Orders at a shop without the companion plugin: one of WooCommerce's checkout links fills the website's cart and opens
 * its checkout. The shop tells the app nothing of the order, so only the page's address says that it stands.
 */
export async function orderOnWebsite({ cart, guestOrder }: Models): Promise<Order | undefined> {
  await cart.refreshOld()
  const { lines, couponObj, coupon } = cart
  const special = lines.find((line) => !isPlainChoice(line))
  if (special) return void (await openItsPage(special))
  const url = checkoutLink(lines, couponObj?.code ?? coupon.savedCoupon)
  // A page of another address shows in no frame, and from its own window it can't be watched.
  const isWatched = platform.isDevice || new URL(url).origin === location.origin
  /** What a page that may confirm an order says of it. */
  let unclear: Order | undefined
  /** Safari loses the answer when the shopper leaves the app meanwhile, and the page closes. */
  let isOrdering = false
  const seen = await openShopPage({
    url,
    title: shopName,
    allowsFrame: isWatched,
    readAddress: (address) => {
      // Owners can rename the page that confirms an order. This key is in its address, but on the way to a payment, too.
      if (address.includes('key=wc_order_')) {
        const number = /(\d+)\/?[?&]key=/.exec(address)?.[1] ?? '0'
        unclear = new Order({ number, ...(isOfShop(address) && { page: address }) })
      }
      return readOrder(address)
    },
    onPaying: (isPaying) => (isOrdering = isPaying),
  })
  const mayBeOrdered = !isWatched || unclear !== undefined || isOrdering
  if (!seen && !(mayBeOrdered && (await askShopper({ title: S.haveYouOrdered })))) return undefined
  const order = seen ?? unclear ?? new Order({ number: '0' })
  cart.completeOrder(lines)
  if (order.number !== '0') void guestOrder.add(order, lines)
  return order
}

/** The number of a variation stands for its product, too. A coupon that doesn't fit is left out by the shop. */
function checkoutLink(lines: readonly CartLine[], coupon: string | undefined): string {
  const products = lines.map(
    ({ product, variation, quantity }) => `${variation?.id || product.id}:${quantity}`,
  )
  return withQuery(joinAddress(serverSettings.url, 'checkout-link/'), {
    products: products.join(','),
    coupon,
  })
}

async function openItsPage({ product }: CartLine): Promise<void> {
  const { name, permalink } = product
  const text = S.onlyOnItsPage
  if (!permalink) return showFlash(text, { title: name, kind: 'error' })
  if (await askShopper({ title: name, text, yes: S.buyOnWebsite, no: S.cancel }))
    await openWebPage(permalink, name)
}
