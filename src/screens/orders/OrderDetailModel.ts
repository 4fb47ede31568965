import type { AfterShip } from '@/entities/AfterShip'
import type { Order } from '@/entities/Order'
import type { OrderNote } from '@/entities/OrderNote'
import { Services } from '@/services/Services'
import type { Models } from '@/models/Models'
import { Loaded } from '@/models/tools/Loaded'

/** One order and what the shop tells about it, for as long as its page is open. */
export class OrderDetailModel {
  readonly order = new Loaded<Order>()
  readonly notes = new Loaded<readonly OrderNote[]>()
  readonly shipments = new Loaded<AfterShip>()
  #models: Pick<Models, 'order' | 'user'>
  #id: string

  constructor(models: Pick<Models, 'order' | 'user'>, id: string, known: Order | undefined) {
    this.#models = models
    this.#id = id
    this.order.value = known
  }

  open = (): Promise<void> => (this.order.value ? this.#loadRest() : this.refresh())

  refresh = async (): Promise<void> => {
    await this.#loadOrder()
    await this.#loadRest()
  }

  cancel = () => this.#change((order) => this.#models.order.cancelOrder(order), 'cancelled')

  refund = () => this.#change((order) => this.#models.order.refundOrder(order), 'refunded')

  async #loadOrder(): Promise<void> {
    await this.order.load(() => this.#models.order.getOrder(this.#id))
  }

  /** Rejects with the shop's message when the order can't be changed any more, and then shows its present state. */
  async #change(ask: (order: Order) => Promise<Order>, wanted: string): Promise<Order | undefined> {
    if (!this.order.value) return undefined
    try {
      const changed = await ask(this.order.value)
      await this.order.load(() => Promise.resolve(changed))
    } catch (error) {
      await this.#loadOrder()
      // The shop may have done it, and only its answer got lost.
      if (this.order.value?.status !== wanted) throw error
    }
    void this.#loadRest()
    return this.order.value
  }

  /** Only of an order that the shop has shown to this shopper. */
  async #loadRest(): Promise<void> {
    const { value: order } = this.order
    if (!order) return
    const { user: userModel } = this.#models
    await Promise.all([
      this.notes.load(() => Services.getOrderNote({ userModel, orderId: order.id })),
      this.shipments.load(() => Services.getAllTracking({ userModel, orderNumber: order.number })),
    ])
  }
}
