import type { ShippingMethod } from './ShippingMethod'
import type { Store } from './Store'

/** The ways to ship what one store sends; in the cart, the one way chosen for it. */
export interface VendorShippingMethod {
  /** Absent for products that belong to no store. */
  readonly store?: Store
  readonly shippingMethods: readonly ShippingMethod[]
}
