import { ownQuestion } from '@/common/http/ownQuestion'
import { ShopError } from '@/common/http/ShopError'
import { number, record, type JsonRecord } from '@/common/tools/read'
import { S } from '@/messages/S'
import { readDownload } from '@/entities/Download'
import { Order } from '@/entities/Order'
import { OrderNote } from '@/entities/OrderNote'
import type { Shopper } from '@/entities/requests'
import type { User } from '@/entities/User'
import type { WooCommerceAPI } from './WooCommerceAPI'

export function orderServices(api: WooCommerceAPI) {
  return {
    async createOrder({ order, user: { user } }: { order: JsonRecord; user: Shopper }) {
      const reply = await api.askRoute('api/plumo_order/create', {
        method: 'POST',
        cookie: user?.cookie,
        body: order,
        doneStatus: 201,
      })
      const created = Order.fromJson(reply)
      if (!created.id) throw new ShopError('broken')
      return created
    },

    async updateOrder(id: string, { status, token }: { status: string; token?: string }) {
      const reply = await api.askRoute(`api/plumo_order/update/${encodeURIComponent(id)}`, {
        method: 'PUT',
        cookie: token,
        body: { status },
      })
      return Order.fromJson(reply)
    },

    async getMyOrders({ userModel, page = 1 }: { userModel: Shopper; page?: number }) {
      const { id: customer, cookie } = customerOf(userModel)
      const query = { customer, per_page: 20, page, order: 'desc', orderby: 'id' }
      return (await api.getList('orders', query, { cookie })).filter(isPlacedOrder).map(Order.fromJson)
    },

    async getOrder({ userModel, id }: { userModel: Shopper; id: string }) {
      const { id: customer, cookie } = customerOf(userModel)
      const orders = await api.getList('orders', { customer, include: id }, { cookie })
      const order = orders.map(Order.fromJson).find((each) => each.id === id)
      if (!order) throw new ShopError('refused', S.cantFindThisOrderId)
      return order
    },

    async getGuestOrders({ attemptId }: { attemptId: string }) {
      // A page cache would go on saying that there is none, and the shopper order again.
      const query = { attempt: attemptId, ...ownQuestion(attemptId) }
      const found = await api.askRouteForList('api/plumo_order/find', { query })
      return found.filter(isPlacedOrder).map((json) => new Order({ ...Order.fromJson(json), attemptId }))
    },

    async getDownloads({ id, cookie }: User) {
      const rows = await api.getList(`customers/${encodeURIComponent(id)}/downloads`, {}, { cookie })
      return rows.flatMap((row) => readDownload(row) ?? [])
    },

    async getOrderNote({ userModel, orderId }: { userModel: Shopper; orderId: string }) {
      const { cookie } = customerOf(userModel)
      const endPoint = `orders/${encodeURIComponent(orderId)}/notes`
      // The others are the shop's own remarks.
      return (await api.getList(endPoint, { type: 'customer' }, { cookie })).map(OrderNote.fromJson)
    },
  }
}

/**
 * The shop also lists a draft from the moment its website's checkout is opened, and below an order from several stores
 * one for each of them.
 */
function isPlacedOrder(json: unknown): boolean {
  const { status, parent_id: parent } = record(json)
  return status !== 'checkout-draft' && !number(parent)
}

function customerOf({ user }: Shopper): User {
  if (!user?.id) throw new ShopError('refused', S.loginToYourAccount)
  return user
}
