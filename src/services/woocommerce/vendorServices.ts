/*
 * Lets a vendor list their orders, find one of them, and add or list their own products. Each
 * request carries the vendor's cookie, and the replies become `Order` or product entities. Finding
 * one order walks through the same pages that the list shows.
 */
import { ShopError } from '@/common/http/ShopError'
import type { JsonRecord } from '@/common/tools/read'
import { S } from '@/messages/S'
import { Order } from '@/entities/Order'
import type { Shopper } from '@/entities/requests'
import type { ProductReader } from './productReader'
import type { WooCommerceAPI } from './WooCommerceAPI'

/** What a signed-in vendor does with products and orders of their own. */
export function vendorServices(api: WooCommerceAPI, { readProduct }: ProductReader) {
  async function getVendorOrders({ userModel, page = 1 }: { userModel: Shopper; page?: number }) {
    const request = { query: { page }, cookie: userModel.user?.cookie }
    return (await api.askRouteForList('wc/v2/plumo/vendor-orders', request)).map(Order.fromJson)
  }

  return {
    getVendorOrders,

    /** The shop has no route for a single one. */
    async getVendorOrder({ userModel, id }: { userModel: Shopper; id: string }) {
      // Ids from the pages read so far, which tell when the list has ended.
      const seen = new Set<string>()
      for (let page = 1; ; page++) {
        const orders = await getVendorOrders({ userModel, page })
        const order = orders.find((each) => each.id === id)
        if (order) return order
        // An empty page ends the search, as `every` holds for no rows, and so does a page that
        // only repeats known orders. This must come before the ids are added, or the first page
        // without a match would already end it.
        if (orders.every((each) => seen.has(each.id))) throw new ShopError('refused', S.cantFindThisOrderId)
        for (const each of orders) seen.add(each.id)
      }
    },

    async createProduct(cookie: string, product: JsonRecord) {
      const route = 'api/plumo_multi_vendor/product'
      return readProduct(await api.askRoute(route, { method: 'POST', cookie, body: product }))
    },

    async getOwnProducts(cookie: string, { page = 1 }: { page?: number } = {}) {
      const route = 'api/plumo_multi_vendor/products/owner'
      const request = { method: 'POST', isReading: true, cookie, body: { page } } as const
      return (await api.askRouteForList(route, request)).map(readProduct)
    },
  }
}
