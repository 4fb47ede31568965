/*
 * Turns a placed order and its notes into WooCommerce's replies. Sums are kept in cents and become
 * text through decimal at the very end, so the arithmetic here is on cents. The order's totals
 * supply the figures for the whole, while goods, shipping and the points discount work out their
 * own tax with taxOf from the same rates. Goods lines are built by lineReply, which needs each
 * line's index to find its discount and to form its ids.
 */
import { addressReply } from '../cart/address.ts'
import { itemOf, type CartLine } from '../cart/lines.ts'
import { taxOf } from '../cart/totals.ts'
import { dates } from '../dates.ts'
import { escapeHtml } from '../html.ts'
import { decimal, sum, type Cents } from '../money.ts'
import type { PlacedOrder } from '../orders.ts'
import type { Shop } from '../Shop.ts'
import { couponReply } from './coupon.ts'
import { copies } from './picture.ts'

/**
 * Ids of the parts are derived from the order's id, so they stay the same from one reply to the
 * next. For order 12 the goods start at 1200, taxes at 1250 plus the rate's id, shipping at 1270,
 * the points discount is 1280 and the coupon 1290. The offsets keep them apart as long as there
 * are fewer than 50 goods lines and the rate ids stay below 20.
 */
export function orderReply(shop: Shop, order: PlacedOrder, origin: string) {
  const { currency, timeZone } = shop.catalogue.shop
  const { totals } = order
  // The order's tax covers goods and shipping together, so cart_tax is what remains: of 500 cents
  // with 95 on shipping, 405.
  const shippingTax = sum(totals.taxes.map(({ onShipping }) => onShipping))
  const here = `${origin}/wp-json/wc/v2`
  // Points spent appear as a fee with a negative total, and as no fee at all when there were none.
  // The coupon is described without a reader, so its emails and users stay out of the order. An
  // order with customer 0 gets no customer link, since spreading 0 adds no keys.
  return {
    id: order.id,
    parent_id: 0,
    status: order.status,
    currency,
    version: '7.9.0',
    prices_include_tax: false,
    ...dates('date_created', order.created, timeZone),
    ...dates('date_modified', order.modified, timeZone),
    discount_total: decimal(totals.discount),
    discount_tax: '0.00',
    shipping_total: decimal(totals.shipping),
    shipping_tax: decimal(shippingTax),
    cart_tax: decimal(totals.tax - shippingTax),
    total: decimal(totals.total),
    total_tax: decimal(totals.tax),
    customer_id: order.customer,
    order_key: order.key,
    billing: addressReply(order.billing, 'billing'),
    shipping: addressReply(order.shipping, 'shipping'),
    payment_method: order.payment.id,
    payment_method_title: escapeHtml(order.payment.title),
    transaction_id: '',
    customer_ip_address: '',
    customer_user_agent: '',
    created_via: 'rest-api',
    customer_note: order.note,
    ...dates('date_completed', order.completed, timeZone),
    ...dates('date_paid', order.paid, timeZone),
    cart_hash: '',
    number: String(order.id),
    meta_data: order.metaData.map((entry, index) => ({ id: order.id * 100 + index, ...entry })),
    line_items: order.lines.map((line, index) => lineReply(order, line, index, origin)),
    tax_lines: totals.taxes.map(({ rate, onGoods, onShipping }) => ({
      id: order.id * 100 + 50 + rate.id,
      rate_code: `${rate.country}-${rate.name.toUpperCase()}-${rate.id}`,
      rate_id: rate.id,
      label: rate.name,
      compound: false,
      tax_total: decimal(onGoods),
      shipping_tax_total: decimal(onShipping),
      rate_percent: rate.rate,
      meta_data: [],
    })),
    shipping_lines: order.rates.map((rate, index) => ({
      id: order.id * 100 + 70 + index,
      method_title: escapeHtml(rate.title),
      method_id: rate.method,
      instance_id: String(rate.instance),
      total: decimal(rate.cost),
      total_tax: decimal(
        sum(totals.taxes.map((tax) => (tax.rate.onShipping ? taxOf(tax.rate, rate.cost) : 0))),
      ),
      taxes: [],
      meta_data: [],
    })),
    fee_lines:
      totals.reward === 0
        ? []
        : [
            {
              id: order.id * 100 + 80,
              name: 'Cart Discount',
              tax_class: '',
              tax_status: 'taxable',
              amount: decimal(-totals.reward),
              total: decimal(-totals.reward),
              total_tax: decimal(-sum(totals.taxes.map((tax) => taxOf(tax.rate, totals.reward)))),
              taxes: [],
              meta_data: [],
            },
          ],
    coupon_lines: order.coupon
      ? [
          {
            id: order.id * 100 + 90,
            code: order.coupon.code,
            discount: decimal(totals.discount),
            discount_tax: '0',
            meta_data: [{ id: 1, key: 'coupon_data', value: couponReply(shop, order.coupon, origin) }],
          },
        ]
      : [],
    refunds: [],
    payment_url: `${origin}/checkout/order-pay/${order.id}/?pay_for_order=true&key=${order.key}`,
    is_editable: order.status === 'pending' || order.status === 'on-hold',
    needs_payment: order.status === 'pending' || order.status === 'failed',
    needs_processing: true,
    currency_symbol: currency,
    _links: {
      self: [{ href: `${here}/orders/${order.id}` }],
      collection: [{ href: `${here}/orders` }],
      ...(order.customer && { customer: [{ href: `${here}/customers/${order.customer}` }] }),
    },
  }
}

function lineReply(order: PlacedOrder, line: CartLine, index: number, origin: string) {
  const { product, variation, quantity, worth, choices } = line
  // Discounts are matched to lines by position, so both lists must keep the same order. A line
  // without an entry has no discount.
  const total = worth - (order.discounts[index] ?? 0)
  // Taxes each rate separately and then adds up, so this sum agrees with the entries listed under
  // taxes.
  const tax = (amount: Cents) => decimal(sum(order.totals.taxes.map(({ rate }) => taxOf(rate, amount))))
  // The variation's own picture goes first, then the product's first one.
  const path = variation?.picture ?? product.pictures[0]
  const src = path && new URL(path, origin).href
  const name = escapeHtml(product.name)
  // Just the choices that make up the variation go into the name, as in "Shirt - Red, M". Others,
  // and those of a product without variations, are told in meta_data alone.
  const options = choices.filter(({ key }) => variation && Object.hasOwn(variation.options, key))
  // The subtotal is before the discount and the total after it. The price is for one piece, in
  // units of money and as a number: 5000 cents less 500 for 3 pieces gives 4500 / 3 / 100 = 15.
  // Ids of choices leave ten places for each line: the first choice of the second line in order 12
  // is 12010.
  return {
    id: order.id * 100 + index,
    name: options.length > 0 ? `${name} - ${options.map(({ reading }) => reading).join(', ')}` : name,
    product_id: product.id,
    variation_id: variation?.id ?? 0,
    quantity,
    tax_class: '',
    subtotal: decimal(worth),
    subtotal_tax: tax(worth),
    total: decimal(total),
    total_tax: tax(total),
    taxes: order.totals.taxes.map(({ rate }) => ({
      id: rate.id,
      total: decimal(taxOf(rate, total)),
      subtotal: decimal(taxOf(rate, worth)),
    })),
    meta_data: choices.map((choice, place) => ({
      id: order.id * 1000 + index * 10 + place,
      key: choice.key,
      value: choice.value,
      display_key: choice.label,
      display_value: choice.reading,
    })),
    sku: itemOf(line).sku,
    price: total / quantity / 100,
    image: { id: String(product.id * 100), src: src ?? '', ...(src && copies(src)) },
    parent_name: variation ? name : null,
  }
}

export function noteReply(
  shop: Shop,
  order: PlacedOrder,
  note: PlacedOrder['notes'][number],
  origin: string,
) {
  // The address of the order, which the note links up to; its own address and the list of notes
  // hang below it.
  const here = `${origin}/wp-json/wc/v2/orders/${order.id}`
  return {
    id: note.id,
    ...dates('date_created', note.date, shop.catalogue.shop.timeZone),
    note: note.text,
    customer_note: note.forCustomer,
    _links: {
      self: [{ href: `${here}/notes/${note.id}` }],
      collection: [{ href: `${here}/notes` }],
      up: [{ href: here }],
    },
  }
}
