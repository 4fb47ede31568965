import { makeAutoObservable, observableRef } from 'mobx'
import { openStorage } from '@/common/storage'
import { list } from '@/common/tools/read'
import type { CartLine } from '@/entities/CartLine'
import { Order } from '@/entities/Order'
import { ProductItem } from '@/entities/ProductItem'
import { lineTotal } from './cart/totals'
import { StoredItem } from './tools/StoredItem'

/** What was ordered on this device without an account. */
export class GuestOrderModel {
  /** The newest first. */
  items: readonly Order[] = []

  #kept: StoredItem

  constructor() {
    makeAutoObservable(this, { items: observableRef }, { autoBind: true })
    this.#kept = new StoredItem(openStorage('data_order'), 'orders', (kept) => {
      this.items = list(kept).map(Order.fromLocalJson).toReversed()
    })
  }

  /** Stores a guest's order with its lines: the shop often answers a guest with the order's number only. */
  async add(order: Order, lines: readonly CartLine[]): Promise<void> {
    const lineItems = lines.map(
      (line) =>
        new ProductItem({
          productId: line.product.id,
          name: line.product.name,
          quantity: line.quantity,
          total: lineTotal(line),
          featuredImage: line.variation?.imageFeature ?? line.product.imageFeature,
        }),
    )
    const added = new Order({ ...order, createdAt: order.createdAt ?? new Date(), lineItems })
    await this.#kept.change((orders) => [...list(orders), added.toOrderJson()])
    await this.reload()
  }

  /** Reads the list again: another window may have changed it. */
  reload(): Promise<void> {
    return this.#kept.reload()
  }
}
