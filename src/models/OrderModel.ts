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

  /** From the first page; orders already shown stay until it is there. */
  getMyOrder(): Promise<void> {
    return this.list.refresh()
  }

  /** Answers the order as the shop has it then. One that is cancelled already stays as it is. */
  async cancelOrder(order: Order): Promise<Order> {
    return order.isCancelled ? order : this.#change(order, 'cancelled')
  }

  /** The same for an order whose money the shopper wants back. */
  async refundOrder(order: Order): Promise<Order> {
    return order.status === 'refunded' ? order : this.#change(order, 'refunded')
  }

  async #change({ id }: Order, status: string): Promise<Order> {
    const changed = await Services.updateOrder(id, { status, token: this.#userModel.user?.cookie })
    this.list.replace(changed)
    return changed
  }
}
