import { when } from 'mobx'
import { printLog } from '@/common/log'
import { idle } from '@/common/tools/idle'
import type { Models } from '@/models/Models'
import { MainTabControlDelegate, VendeloNavigate } from '@/routes'

/** The app may have been closed after the shopper had paid, and before the shop had the order. */
export function finishOrder(models: Models): void {
  when(
    () => MainTabControlDelegate.current !== undefined,
    () => void finish(models).catch((error) => printLog(`[order] not finished: ${String(error)}`)),
  )
}

async function finish(models: Models): Promise<void> {
  await idle()
  // Without locks, as over plain http, this could end a payment that runs in another window.
  if (!navigator.locks) return
  const { orderAttempt } = await import('@/screens/checkout/order/orderAttempt')
  const { cart, user } = models
  if (!(await orderAttempt.load(user.user?.id ?? ''))) return
  const { OrderPlacement } = await import('@/screens/checkout/order/OrderPlacement')
  await cart.ready
  const placement = new OrderPlacement(models)
  try {
    const order = await placement.resume()
    if (order) void VendeloNavigate.pushNamed('/order-received', { order })
  } catch (error) {
    // The shopper has to know that the shop keeps the money and sends nothing.
    if (placement.payment?.isRefused) void VendeloNavigate.pushNamed('/checkout')
    throw error
  }
}
