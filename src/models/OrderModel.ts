import { Services } from '@/services/Services'
import type { Order } from '@/entities/Order'
import { PagedList } from './tools/PagedList'
import type { UserModel } from './UserModel'

/** The signed-in shopper's orders, the newest first. */
export class OrderModel {
  readonly list: PagedList<Order>
  #userModel: UserModel

  constructor(userModel: UserModel) {
    this.#userModel = userModel
    this.list = new PagedList({ load: (_, page) => Services.getMyOrders({ userModel, page }) })
  }

  /** Loads the first page again. The old orders stay until it arrives. */
  getMyOrder(): Promise<void> {
    return this.list.refresh()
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
