import type { JsonRecord } from '@/common/tools/read'
import type { Address } from './Address'
import type { CartLine } from './CartLine'
import type { Coupon } from './Coupon'
import type { PaymentMethod } from './PaymentMethod'
import type { ShippingMethod } from './ShippingMethod'
import type { User } from './User'
import type { VendorShippingMethod } from './VendorShippingMethod'

/** What an order needs to know of the cart. The cart model has it all. */
export interface OrderedCart {
  readonly lines: readonly CartLine[]
  readonly user?: User
  readonly address?: Address
  readonly paymentMethod?: PaymentMethod
  /** What the shopper noted for the shop. */
  readonly notes?: string
  readonly shippingMethod?: ShippingMethod
  /** On a marketplace, the choice for each store. */
  readonly selectedShippingMethods: readonly VendorShippingMethod[]
  readonly couponObj?: Coupon
  /** The worth of the reward points being spent. */
  readonly rewardTotal: number
  /** What a line costs, with its extras and for all its pieces. */
  getLineTotal(line: CartLine): number
  getShippingCost(): number
  getSubTotal(): number
  getTotal(): number
}

export function buildOrderBody(
  cart: OrderedCart,
  customerId: string | undefined,
  paid: boolean,
  lines: readonly CartLine[],
): JsonRecord {
  throw new Error(`not built yet ${cart.rewardTotal} ${customerId} ${paid} ${lines.length}`)
}
