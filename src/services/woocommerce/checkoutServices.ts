import { paymentSettings } from '@/common/config'
import { joinAddress, withQuery } from '@/common/http/address'
import { send } from '@/common/http/send'
import { isMissingRoute, isRefusal, ShopError } from '@/common/http/ShopError'
import { list, record, type JsonRecord } from '@/common/tools/read'
import { readAmount } from '@/common/tools/readAmount'
import { encodeBase64 } from '@/common/tools/text'
import { S } from '@/messages/S'
import type { OrderedCart } from '@/entities/buildOrderBody'
import type { CartLine } from '@/entities/CartLine'
import { readConfirmation } from '@/entities/Confirmation'
import { Coupons } from '@/entities/Coupon'
import { Discount } from '@/entities/Discount'
import { Order } from '@/entities/Order'
import { PaymentMethod } from '@/entities/PaymentMethod'
import { Point } from '@/entities/Point'
import { ShippingMethod } from '@/entities/ShippingMethod'
import { Tax } from '@/entities/Tax'
import type { User } from '@/entities/User'
import { keptAnswer } from '../keptAnswer'
import { readPages } from './readPages'
import { listReply, type WooCommerceAPI } from './WooCommerceAPI'

/** What the shop makes of a cart: ways to ship and pay, taxes, discounts, points, its own checkout page. */
export function checkoutServices(api: WooCommerceAPI) {
  const route = (name: string) => `api/plumo_woo/${name}`
  const post = (name: string, { user }: OrderedCart, body: JsonRecord) =>
    api.askRoute(route(name), { method: 'POST', cookie: user?.cookie, body, isReading: name !== 'cart' })
  const postForList = async (...question: Parameters<typeof post>) => listReply(await post(...question))

  return {
    async getShippingMethods({ cartModel, lines }: { cartModel: OrderedCart; lines?: readonly CartLine[] }) {
      const body = Order.toJson(cartModel, undefined, false, lines)
      const methods = await postForList('shipping_methods', cartModel, body)
      if (methods.length === 0) throw new ShopError('refused', S.noShippingThere, { code: 'no_shipping' })
      return methods.map(ShippingMethod.fromJson)
    },

    async getPaymentMethods({ cartModel }: { cartModel: OrderedCart }) {
      const methods = await postForList(
        'payment_methods',
        cartModel,
        Order.toJson(cartModel, undefined, false),
      )
      return methods.map(PaymentMethod.fromJson)
    },

    async getTaxes(cartModel: OrderedCart) {
      const taxes = record(await post('taxes', cartModel, Order.toJson(cartModel, cartModel.user?.id, false)))
      return { items: list(taxes.items).map(Tax.fromJson), total: readAmount(taxes.taxes_total) }
    },

    async hasCoupons() {
      const query = { per_page: 1, _fields: 'id' }
      const ask = () =>
        api.getList('coupons', query, { isOptional: true }).catch((error) => {
          if (isRefusal(error)) return []
          throw error
        })
      return list(await keptAnswer('coupons', ask)).length > 0
    },

    async getCoupons(user: User | undefined) {
      const rows = await readPages((page) => api.getList('coupons', page, { cookie: user?.cookie }))
      return Coupons.getListCoupons(rows)
    },

    async getDiscount({ cartModel, couponCode }: { cartModel: OrderedCart; couponCode: string }) {
      const body = { ...Order.toJson(cartModel, cartModel.user?.id, false), coupon_code: couponCode }
      return Discount.fromJson(await post('coupon', cartModel, body))
    },

    async getCheckoutUrl(order: JsonRecord, lang: string) {
      const refusal = "Can't save the order to website"
      const code = await api.askRoute('api/plumo_user/checkout', {
        method: 'POST',
        body: { order: encodeBase64(JSON.stringify(order)) },
        refusal,
      })
      if (typeof code !== 'string') throw new ShopError('refused', refusal)
      return withQuery(joinAddress(api.url, checkoutPage(lang)), { code, mobile: true })
    },

    async getConfirmation(page: string) {
      const { text } = await send(page, { headers: { Accept: 'text/html' } })
      return readConfirmation(text)
    },

    async syncCartToWebsite(cartModel: OrderedCart, lines: readonly CartLine[]) {
      await post('cart', cartModel, Order.toJson(cartModel, cartModel.user?.id, false, lines))
    },

    getCartInfo: (cookie: string) => api.askRouteForList(route('cart'), { cookie }),

    async getMyPoint(cookie: string) {
      const none = (error: unknown) => {
        if (isRefusal(error) || isMissingRoute(error)) return new Point()
        throw error
      }
      return api.askRoute(route('points'), { cookie }).then(Point.fromJson, none)
    },

    async updatePoints(cookie: string, order: { id: string }) {
      await api.askRoute(route('points'), { method: 'PATCH', cookie, body: { order_id: order.id } })
    },
  }
}

function checkoutPage(lang: string): string {
  const { EnableOnePageCheckout, NativeOnePageCheckout, GuestCheckout, CheckoutPageSlug } = paymentSettings
  if (!EnableOnePageCheckout && !NativeOnePageCheckout && !GuestCheckout) return 'tarvik-checkout'
  return CheckoutPageSlug[lang] ?? Object.values(CheckoutPageSlug)[0] ?? 'checkout'
}
