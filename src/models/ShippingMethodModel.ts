import { Services } from '@/services/Services'
import type { OrderedCart } from './entities/buildOrderBody'
import type { ShippingMethod } from './entities/ShippingMethod'
import { Loaded } from './tools/Loaded'

/** How the cart can be shipped to its address. */
export class ShippingMethodModel extends Loaded<ShippingMethod[]> {
  get shippingMethods(): readonly ShippingMethod[] | undefined {
    return this.value
  }

  /** The methods of an earlier address go at once: they may neither ship there nor cost the same. */
  getShippingMethods({ cartModel }: { cartModel: OrderedCart }): Promise<void> {
    this.clear()
    return this.load(() => Services.getShippingMethods({ cartModel }))
  }
}
