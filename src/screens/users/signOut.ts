import { S } from '@/messages/S'
import type { Models } from '@/models/Models'
import { askShopper } from '@/kit/overlays/askShopper'
import { showFailure } from '@/kit/useRequest'
import { whileBusy } from '@/kit/whileBusy'

/**
 * Signs the shopper out; answers whether they still want that. Nobody could then finish an order that is paid for, or may
 * be, and a guest would pay for the same cart again: so its money goes back first.
 */
export async function signOut(models: Models): Promise<boolean> {
  const { payment, user } = models
  const { state } = payment.news ?? {}
  if (state === 'paid' || state === 'unknown') {
    const title = state === 'paid' ? S.paidNotOrdered : S.paymentUncertain
    if (!(await askShopper({ title, text: S.signOutPaid, yes: S.logout, no: S.cancel }))) return false
    try {
      const { OrderPlacement } = await import('../checkout/order/OrderPlacement')
      await whileBusy(new OrderPlacement(models).giveUp())
    } catch (error) {
      showFailure(error)
      return false
    }
  }
  await user.logout()
  return true
}
