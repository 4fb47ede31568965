import type { OrderedCart } from '@/entities/buildOrderBody'
import type { Tax } from '@/entities/Tax'
import { Services } from '@/services/Services'
import { Loaded } from '@/models/tools/Loaded'

/** The taxes that the shop computes for the cart. */
export class TaxModel {
  readonly loaded = new Loaded<{ items: Tax[]; total: number }>()

  get items(): readonly Tax[] {
    return this.loaded.value?.items ?? []
  }

  /** Absent until the shop has answered for this cart: without it nothing can be paid. */
  get total(): number | undefined {
    return this.loaded.value?.total
  }

  getTaxes(cartModel: OrderedCart): Promise<void> {
    this.loaded.clear()
    return this.loaded.load(() => Services.getTaxes(cartModel))
  }
}
