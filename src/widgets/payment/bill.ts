import { paymentSettings } from '@/common/config'
import { ShopError } from '@/common/http/ShopError'
import { S } from '@/messages/S'
import type { Address } from '@/entities/Address'
import type { CartLine } from '@/entities/CartLine'
import type { CartModel } from '@/models/cart/CartModel'
import { chargeOf } from './gateways'

/** What is to be paid, in the shop's own currency. It stays as it is when another window changes the cart meanwhile. */
export interface Bill {
  readonly lines: readonly CartLine[]
  readonly address: Address | undefined
  readonly shipping: number
  readonly taxes: number
  /** What the chosen gateway takes of all that. */
  readonly total: number
  /** Why the coupon takes nothing off any more. */
  readonly couponRefusal: string | undefined
}

export function billOf(cart: CartModel): Bill {
  return {
    lines: cart.lines,
    address: cart.address,
    shipping: paymentSettings.EnableShipping ? cart.getShippingCost() : 0,
    taxes: cart.taxesTotal,
    total: chargeOf(cart.paymentMethod?.id, cart.getTotal()),
    couponRefusal: cart.coupon.refusal,
  }
}

/** The shopper has to see what it costs by now before anything is ordered or charged. */
export const totalChanged = (reason?: string) =>
  new ShopError('refused', [reason, S.totalChanged].filter(Boolean).join(' '))
