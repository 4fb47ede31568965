import { paymentSettings } from '@/common/config'
import { exact } from '@/common/tools/currencyUnits'
import { getCurrencyFormatted, type CurrencyRates } from '@/common/tools/money'
import type { JsonRecord } from '@/common/tools/read'
import type { AddonsOption } from './AddonsOption'
import type { Address } from './Address'
import type { CartLine } from './CartLine'
import type { Coupon } from './Coupon'
import type { PaymentMethod } from './PaymentMethod'
import type { User } from './User'
import type { VendorShippingMethod } from './VendorShippingMethod'

/** What an order needs to know of the cart. The cart model has it all. */
export interface OrderedCart {
  readonly lines: readonly CartLine[]
  readonly user?: User | undefined
  readonly address?: Address | undefined
  readonly paymentMethod?: PaymentMethod | undefined
  /** What the shopper noted for the shop. */
  readonly notes?: string | undefined
  /** The choice for each parcel: a marketplace sends one from each store. */
  readonly selectedShippingMethods: readonly VendorShippingMethod[]
  readonly couponObj?: Coupon | undefined
  /** What the reward points take off. */
  readonly rewardTotal: number
  readonly currencyCode?: string | undefined
  readonly currencyRates?: CurrencyRates | undefined
  /** What a line costs, with its extras and for all its pieces. */
  getLineTotal(line: CartLine): number
  getSubTotal(): number
  getTotal(): number
}

/** The shop's companion plugin reads this form; what doesn't apply is left out. */
export function buildOrderBody(
  cart: OrderedCart,
  customerId: string | undefined,
  paid: boolean,
  lines: readonly CartLine[],
): JsonRecord {
  const { address, paymentMethod, couponObj, rewardTotal } = cart
  const note = writeNote(cart)
  const shippingLines = paymentSettings.EnableShipping ? writeShipping(cart) : []
  // The shop computes its own totals, unless extras or a coupon change them. A part of a cart has none.
  const isWhole = lines.length === cart.lines.length
  const needsTotals = isWhole && (couponObj || lines.some((line) => line.addons.length > 0))
  return {
    set_paid: paid,
    line_items: lines.map((line) => writeLine(line, cart)),
    customer_id: customerId ?? null,
    ...(paymentMethod && { payment_method: paymentMethod.id, payment_method_title: paymentMethod.title }),
    ...(paid && { status: 'processing' }),
    ...(note && { customer_note: note }),
    ...(paymentSettings.EnableAddress &&
      address && { billing: address.toJson(), shipping: address.toJson() }),
    ...(shippingLines.length > 0 && { shipping_lines: shippingLines }),
    ...(rewardTotal > 0 && {
      fee_lines: [
        {
          name: 'Cart Discount',
          tax_status: 'taxable',
          total: decimalText(-rewardTotal),
          amount: decimalText(-rewardTotal),
        },
      ],
    }),
    ...(couponObj && { coupon_lines: [couponObj.toJson()] }),
    ...(needsTotals && { subtotal: cart.getSubTotal(), total: cart.getTotal() }),
  }
}

/** Prices go as texts that always have a decimal point. */
function decimalText(value: number): string {
  const amount = exact(value)
  return Number.isInteger(amount) ? amount.toFixed(1) : String(amount)
}

function writeNote({ address, notes }: OrderedCart): string {
  const location = paymentSettings.EnableAddressLocationNote && address?.mapUrl
  const written = paymentSettings.EnableCustomerNote !== false && notes
  return [location && `URL:${location}`, written].filter(Boolean).join('\n')
}

function writeShipping({ selectedShippingMethods }: OrderedCart): JsonRecord[] {
  const chosen = selectedShippingMethods.flatMap(({ shippingMethods: [method] }) => method ?? [])
  return chosen.map(({ id, title, cost }) => ({
    method_id: id,
    method_title: title,
    total: decimalText(cost),
  }))
}

function writeLine(line: CartLine, cart: OrderedCart): JsonRecord {
  const { product, variation, quantity, addons } = line
  const metaData = [...writeOpenAttributes(line), ...addons.map((option) => writeAddon(option, cart))]
  const total = decimalText(cart.getLineTotal(line))
  return {
    product_id: product.id,
    quantity,
    ...(variation?.id && { variation_id: variation.id }),
    ...(metaData.length > 0 && { meta_data: metaData }),
    ...(addons.length > 0 && { subtotal: total, total }),
  }
}

/** The variation's own attributes need no mention; those that it leaves open ("any size") do. */
function writeOpenAttributes({ product, variation, options }: CartLine): JsonRecord[] {
  const fixed = variation?.attributes.filter(({ id }) => id).map(({ name }) => name) ?? []
  return Object.entries(options)
    .filter(([name]) => !fixed.includes(name))
    .flatMap(([name, chosen]) =>
      product.attributes
        .filter((attribute) => attribute.name === name)
        .flatMap(({ slug, options }) => {
          const option = options.find((option) => option.name === chosen)
          return option ? { key: `attribute_${slug ?? name}`, value: option.slug ?? chosen } : []
        }),
    )
}

function writeAddon({ parent = '', price, priceType, label }: AddonsOption, cart: OrderedCart): JsonRecord {
  if (!price) return { key: parent, value: label }
  const money = getCurrencyFormatted(price, cart.currencyRates, { currency: cart.currencyCode })
  return { key: `${parent} (${priceType === 'percentage_based' ? `${price}%` : money})`, value: label }
}
