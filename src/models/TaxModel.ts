import { Services } from '@/services/Services'
import type { OrderedCart } from '@/entities/buildOrderBody'
import type { Tax } from '@/entities/Tax'
import { Loaded } from './tools/Loaded'

/** The taxes that the shop computes for the cart. */
export class TaxModel extends Loaded<{ items: Tax[]; total: number }> {
  get items(): readonly Tax[] {
    return this.value?.items ?? []
  }

  /** Absent until the shop has answered for this cart: without it nothing can be paid. */
  get total(): number | undefined {
    return this.value?.total
  }

  getTaxes(cartModel: OrderedCart): Promise<void> {
    this.clear()
    return this.load(() => Services.getTaxes(cartModel))
  }
}
