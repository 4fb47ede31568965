import { useState } from 'react'
import { cartLimits, paymentSettings } from '@/common/config'
import { S } from '@/generated/S'
import { errorText } from '@/models/tools/errorText'
import { useModels } from '@/models/useModels'
import { VendeloNavigate } from '@/routes'
import { showFlash } from '@/widgets/common/showFlash'
import { showSnackBar } from '@/widgets/common/showSnackBar'

/** Leads from the cart to the checkout, as soon as the cart is worth enough and the shop knows the shopper. */
export function useCheckout() {
  const { app, cart, user } = useModels()
  const [isBusy, setBusy] = useState(false)

  const signIn = async () => {
    const shopper = await VendeloNavigate.pushNamed('/login', { fromCart: true })
    if (shopper) showSnackBar(`${S.welcome} ${shopper.name} !`)
  }

  const start = async () => {
    const minimum = cartLimits.minAllowTotalCartValue
    if (cart.getSubTotal() < minimum)
      return showFlash(`${S.totalCartValue} ${app.priceText(minimum)}`, { kind: 'error' })
    if (!user.loggedIn && !paymentSettings.GuestCheckout) return signIn()
    setBusy(true)
    try {
      await VendeloNavigate.pushNamed('/checkout', {}, { style: 'slide' })
    } catch (error) {
      showFlash(errorText(error), { kind: 'error' })
    } finally {
      setBusy(false)
    }
  }

  return { isBusy, start: () => void start() }
}
