import { useState } from 'react'
import { cartLimits, paymentSettings } from '@/common/config'
import { holdReload } from '@/common/holdReload'
import { isRefusal } from '@/common/http/ShopError'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { VendeloNavigate } from '@/routes'
import { showFlash } from '@/kit/notices/showFlash'
import { showFailure } from '@/kit/useRequest'
import { greet } from '@/widgets/greet'
import { doCheckout } from '@/screens/cart/doCheckout'

/** Leads from the cart to the checkout, as soon as the cart is worth enough and the shop knows the shopper. */
export function useCheckoutStart() {
  const models = useModels()
  const [isBusy, setBusy] = useState(false)

  const start = async () => {
    const { app, cart, user } = models
    const { loggedIn } = user
    const minimum = cartLimits.minAllowTotalCartValue
    if (cart.getSubTotal() < minimum)
      return showFlash(`${S.totalCartValue} ${app.priceText(minimum)}`, { kind: 'error', ofPage: true })
    if (!loggedIn && !paymentSettings.GuestCheckout && !app.lacksPlugin) return void signIn()
    setBusy(true)
    try {
      // By now the shop may have it again.
      if (cart.refusal) await cart.refresh()
      if (cart.refusal) return showFlash(cart.refusal, { kind: 'error' })
      const { couponObj } = cart
      await cart.coupon.updateDiscount()
      // Without its coupon the cart has another price: the shopper sees that first.
      const isAsShown = !couponObj || cart.couponObj !== undefined
      if (isAsShown && (await doCheckout(models)))
        void VendeloNavigate.pushNamed('/checkout', {}, { style: 'slide' })
    } catch (error) {
      if (isRefusal(error)) await Promise.all([user.refresh(), cart.refresh()])
      // Whoever was signed out gets the reason with the sign-in page.
      if (user.loggedIn === loggedIn) showFailure(error)
    } finally {
      setBusy(false)
    }
  }

  // A new build would otherwise reload the app in between, and the tap would come to nothing.
  return { isBusy, start: () => void holdReload(start()) }
}

async function signIn() {
  const user = await VendeloNavigate.pushNamed('/login', { fromCart: true })
  if (user) greet(user)
}
