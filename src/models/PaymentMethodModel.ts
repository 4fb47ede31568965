import { Services } from '@/services/Services'
import type { OrderedCart } from '@/entities/buildOrderBody'
import type { PaymentMethod } from '@/entities/PaymentMethod'
import { Loaded } from './tools/Loaded'

/** How the cart can be paid. */
export class PaymentMethodModel extends Loaded<PaymentMethod[]> {
  get paymentMethods(): readonly PaymentMethod[] | undefined {
    return this.value
  }

  getPaymentMethods({ cartModel }: { cartModel: OrderedCart }): Promise<void> {
    this.clear()
    return this.load(() => Services.getPaymentMethods({ cartModel }))
  }
}
