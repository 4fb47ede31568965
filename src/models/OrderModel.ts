import type { Order } from '@/entities/Order'
import { Services } from '@/services/Services'
import { PagedList } from './tools/PagedList'
import type { UserModel } from './UserModel'

/** The orders that the signed-in shopper has made, or those that came to their store; the newest first. */
export class OrderModel {
  readonly list: PagedList<Order>
  #userModel: UserModel
  #ofStore: boolean

  constructor(userModel: UserModel, { ofStore = false } = {}) {
    this.#userModel = userModel
    this.#ofStore = ofStore
    this.list = new PagedList({
      load: (_, page) =>
        ofStore ? Services.getVendorOrders({ userModel, page }) : Services.getMyOrders({ userModel, page }),
    })
  }

  /** Loads the first page again. The old orders stay until it arrives. */
  getMyOrder(): Promise<void> {
    return this.list.refresh()
  }

  /** Returns one order as the shop has it by now. */
  async getOrder(id: string): Promise<Order> {
    const request = { userModel: this.#userModel, id }
    const order = await (this.#ofStore ? Services.getVendorOrder(request) : Services.getOrder(request))
    this.list.replace(order)
    return order
  }

  /** Returns the changed order. */
  async cancelOrder(order: Order): Promise<Order> {
    return order.isCancelled ? order : this.#change(order, 'cancelled')
  }

  /** Asks for the money back. Returns the changed order. */
  async refundOrder(order: Order): Promise<Order> {
    return order.status === 'refunded' ? order : this.#change(order, 'refunded')
  }

  async #change({ id }: Order, status: string): Promise<Order> {
    const changed = await Services.updateOrder(id, { status, token: this.#userModel.user?.cookie })
    this.list.replace(changed)
    return changed
  }
}
