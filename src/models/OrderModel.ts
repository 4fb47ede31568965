import { Services } from '@/services/Services'
import type { Order } from './entities/Order'
import { PagedList } from './tools/PagedList'
import type { UserModel } from './UserModel'

/** The signed-in shopper's orders, the newest first. */
export class OrderModel {
  readonly list: PagedList<Order>

  constructor(userModel: UserModel) {
    this.list = new PagedList({ load: (_, page) => Services.getMyOrders({ userModel, page }) })
  }

  /** From the first page; orders already shown stay until it is there. */
  getMyOrder(): Promise<void> {
    return this.list.refresh()
  }
}
