/*
 * Holds the payment methods on offer for a cart in a `Loaded`, where views find both the value and
 * the state of the request.
 */
import type { OrderedCart } from '@/entities/buildOrderBody'
import type { PaymentMethod } from '@/entities/PaymentMethod'
import { Services } from '@/services/Services'
import { Loaded } from '@/models/tools/Loaded'

/** How the cart can be paid. */
export class PaymentMethodModel {
  readonly loaded = new Loaded<PaymentMethod[]>()

  get paymentMethods(): readonly PaymentMethod[] | undefined {
    return this.loaded.value
  }

  getPaymentMethods({ cartModel }: { cartModel: OrderedCart }): Promise<void> {
    // Methods from an earlier request go first, so none of them is offered meanwhile.
    this.loaded.clear()
    return this.loaded.load(() => Services.getPaymentMethods({ cartModel }))
  }
}
