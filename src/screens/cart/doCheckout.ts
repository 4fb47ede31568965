import { paymentSettings } from '@/common/config'
import type { Models } from '@/models/Models'
import { VendeloNavigate } from '@/routes'
import { orderOnWebsite } from '../checkout/order/orderOnWebsite'
import { OrderPlacement } from '../checkout/order/OrderPlacement'

/**
 * What the cart's checkout button does. Answers true when the app's own steps follow; the whole way over the shop's
 * website is done here, up to the page that confirms the order. Rejects with a message for the shopper.
 */
export async function doCheckout(models: Models): Promise<boolean> {
  const { EnableOnePageCheckout, GuestCheckout } = paymentSettings
  const { lacksPlugin } = models.app
  if (!lacksPlugin && !EnableOnePageCheckout && (!GuestCheckout || models.user.loggedIn)) return true
  const order = await (lacksPlugin ? orderOnWebsite(models) : new OrderPlacement(models).placeOnWebsite())
  if (order) void VendeloNavigate.pushNamed('/order-received', { order })
  return false
}
