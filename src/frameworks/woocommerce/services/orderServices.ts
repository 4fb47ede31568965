import { ShopError } from '@/common/http/ShopError'
import type { JsonRecord } from '@/common/tools/read'
import { S } from '@/generated/S'
import { Order } from '@/models/entities/Order'
import { OrderNote } from '@/models/entities/OrderNote'
import type { Shopper } from '@/models/entities/requests'
import { loginHeader } from './loginHeader'
import type { WooCommerceAPI } from './WooCommerceAPI'

export function orderServices(api: WooCommerceAPI) {
  return {
    async createOrder({ order, user: { user } }: { order: JsonRecord; user: Shopper }) {
      const reply = await api.askRoute('api/plumo_order/create', {
        method: 'POST',
        headers: loginHeader(user?.cookie),
        body: order,
        doneStatus: 201,
      })
      return Order.fromJson(reply)
    },

    async updateOrder(id: string, { status, token }: { status: string; token?: string }) {
      const reply = await api.askRoute(`api/plumo_order/update/${encodeURIComponent(id)}`, {
        method: 'PUT',
        headers: loginHeader(token),
        body: { status },
      })
      return Order.fromJson(reply)
    },

    async getMyOrders({ userModel, page = 1 }: { userModel: Shopper; page?: number }) {
      const query = { customer: customerOf(userModel), per_page: 20, page, order: 'desc', orderby: 'id' }
      const orders = (await api.getList('orders', query)).map(Order.fromJson)
      // The website's checkout keeps one from the moment it is opened.
      return orders.filter(({ status }) => status !== 'checkout-draft')
    },

    async getOrderNote({ userModel, orderId }: { userModel: Shopper; orderId: string }) {
      const query = { customer: customerOf(userModel), per_page: 20 }
      return (await api.getList(`orders/${encodeURIComponent(orderId)}/notes`, query)).map(OrderNote.fromJson)
    },
  }
}

/** Without a customer the shop would answer with everybody's orders. */
function customerOf({ user }: Shopper): string {
  if (!user?.id) throw new ShopError('refused', S.loginToYourAccount)
  return user.id
}
