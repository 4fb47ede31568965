import type { Tax } from '@/entities/Tax'
import { Services } from '@/services/Services'
import type { CartModel } from '@/models/cart/CartModel'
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

  /** Asks for the prices, too: the shop works with those of this moment, and a new tax can't stand beside an old price. */
  getTaxes(cart: CartModel): Promise<void> {
    this.loaded.clear()
    return this.loaded.load(async () => {
      const answers = [Services.getTaxes(cart), cart.checkWithShop()] as const
      // If the shop refuses both, the cart knows better why.
      await Promise.allSettled(answers)
      const [taxes] = await Promise.all(answers)
      return taxes
    })
  }
}
