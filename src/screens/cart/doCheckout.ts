import { paymentSettings } from '@/common/config'
import type { Models } from '@/models/Models'
import { VendeloNavigate } from '@/routes'
import { orderOnWebsite } from '../checkout/order/orderOnWebsite'
import { OrderPlacement } from '../checkout/order/OrderPlacement'

/** Whether the app's own steps lead to the order, rather than the shop's website. */
export function ordersInApp({ app, user }: Models): boolean {
  const { EnableOnePageCheckout, GuestCheckout } = paymentSettings
  return !app.lacksPlugin && !EnableOnePageCheckout && (!GuestCheckout || user.loggedIn)
}

/**
 * What the cart's checkout button does. Answers true when the app's own steps follow; the whole way over the shop's
 * website is done here, up to the page that confirms the order. Rejects with a message for the shopper.
 */
export async function doCheckout(models: Models): Promise<boolean> {
  if (ordersInApp(models)) return true
  const order = await (models.app.lacksPlugin
    ? orderOnWebsite(models)
    : new OrderPlacement(models).placeOnWebsite())
  if (order) void VendeloNavigate.pushNamed('/order-received', { order })
  return false
}
