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
    if (order.status === 'cancelled' || order.status === 'canceled') return order
    const token = this.#userModel.user?.cookie
    const cancelled = await Services.updateOrder(order.id, { status: 'cancelled', token })
    void this.getMyOrder()
    return cancelled
  }
}
