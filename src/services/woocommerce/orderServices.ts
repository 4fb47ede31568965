import { ShopError } from '@/common/http/ShopError'
import { number, record, type JsonRecord } from '@/common/tools/read'
import { S } from '@/messages/S'
import { Order } from '@/entities/Order'
import { OrderNote } from '@/entities/OrderNote'
import type { Shopper } from '@/entities/requests'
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
      const created = Order.fromJson(reply)
      if (!created.id) throw new ShopError('broken')
      return created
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
      return (await api.getList('orders', query)).filter(isPlacedOrder).map(Order.fromJson)
    },

    async getOrder({ userModel, id }: { userModel: Shopper; id: string }) {
      // Asked for an order by its address, the shop would answer with anybody's.
      const query = { customer: customerOf(userModel), include: id }
      const order = (await api.getList('orders', query)).map(Order.fromJson).find((each) => each.id === id)
      if (!order) throw new ShopError('refused', S.cantFindThisOrderId)
      return order
    },

    async getGuestOrders() {
      const fields = 'id,parent_id,number,status,meta_data'
      const query = { customer: 0, per_page: 20, order: 'desc', orderby: 'id', _fields: fields }
      return (await api.getList('orders', query)).filter(isPlacedOrder).map(Order.fromJson)
    },

    async getOrderNote({ userModel, orderId }: { userModel: Shopper; orderId: string }) {
      const query = { customer: customerOf(userModel), per_page: 20 }
      const notes = await api.getList(`orders/${encodeURIComponent(orderId)}/notes`, query)
      // Among them are the shop's own remarks.
      return notes.filter((note) => record(note).customer_note !== false).map(OrderNote.fromJson)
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

/** Without a customer the shop would answer with everybody's orders. */
function customerOf({ user }: Shopper): string {
  if (!user?.id) throw new ShopError('refused', S.loginToYourAccount)
  return user.id
}
