import { advancedSettings, type Currency } from '@/common/config'
import { readCurrency } from '@/common/config/readCurrency'
import { decodeText, plainText } from '@/common/tools/decodeText'
import { getBillFormatted, getCurrencyFormatted } from '@/common/tools/money'
import { filledText, list, money, record, text, type JsonRecord } from '@/common/tools/read'
import { dateAt, listOf, or, readFields, writeFields, type StoredForm } from '@/common/tools/storedFields'
import { addressField, type Address } from './Address'
import { buildOrderBody, type OrderedCart } from './buildOrderBody'
import { ProductItem } from './ProductItem'
import { readShopDate } from './readShopDate'

/** Metadata key of an order for the id of the app's attempt to place it, by which an order sent before is found again. */
export const ATTEMPT_KEY = '_app_order_attempt'

/** A part of what an order costs beside its goods: a way to ship it, or a fee, which is below zero for points. */
interface ExtraCost {
  readonly title: string
  readonly cost: number
}

/** An order as the shop keeps it. */
export class Order {
  readonly id: string = ''
  /** The number that the shopper sees. */
  readonly number: string = ''
  /** As the shop names it: "pending", "processing", "completed" … */
  readonly status?: string
  readonly createdAt?: Date
  readonly dateModified?: Date
  /** The money that the shop waits for, by its code. What a shopper has chosen to see prices in says nothing of it. */
  readonly currency?: string
  readonly isPaid: boolean = false
  readonly total: number = 0
  readonly totalTax: number = 0
  /** The same by the names of the taxes. */
  readonly taxes: readonly ExtraCost[] = []
  /** What coupons took off. The totals of the lines are without it already. */
  readonly discount: number = 0
  readonly paymentMethodTitle: string = ''
  readonly shippingLines: readonly ExtraCost[] = []
  readonly fees: readonly ExtraCost[] = []
  readonly lineItems: readonly ProductItem[] = []
  readonly billing?: Address
  readonly shipping?: Address
  /** What the shopper wrote to the shop. */
  readonly customerNote: string = ''
  /** The page of the website that has just confirmed it. */
  readonly page?: string
  /** Who was signed in when this app ordered it. A guest's has none. */
  readonly customer?: string
  /** What was paid for it in the app. If the order costs less by now, the rest comes back by itself. */
  readonly charged?: number
  /** Absent for an order that wasn't made with the app, or by a shop that doesn't keep it. */
  readonly attemptId?: string

  constructor(fields: Partial<Order> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): Order {
    const from = record(json)
    return new Order({
      id: text(from.id) ?? '',
      number: text(from.number) ?? '',
      status: text(from.status),
      createdAt: readShopDate(from, 'date_created'),
      dateModified: readShopDate(from, 'date_modified'),
      currency: text(from.currency),
      isPaid: filledText(from.date_paid) !== undefined,
      total: money(from.total) ?? 0,
      totalTax: money(from.total_tax) ?? 0,
      taxes: list(from.tax_lines)
        .map(record)
        .map(({ label, tax_total: onGoods, shipping_tax_total: onShipping }) => ({
          title: plainText(text(label) ?? ''),
          cost: (money(onGoods) ?? 0) + (money(onShipping) ?? 0),
        })),
      discount: money(from.discount_total) ?? 0,
      paymentMethodTitle: plainText(text(from.payment_method_title) ?? ''),
      shippingLines: readCosts(from.shipping_lines, 'method_title'),
      fees: readCosts(from.fee_lines, 'name'),
      lineItems: list(from.line_items).map(ProductItem.fromJson),
      billing: addressField.read(from.billing),
      shipping: addressField.read(from.shipping),
      customerNote: decodeText(text(from.customer_note) ?? ''),
      attemptId: text(
        list(from.meta_data)
          .map(record)
          .find(({ key }) => key === ATTEMPT_KEY)?.value,
      ),
    })
  }

  /** A guest's order as the device keeps it. */
  static fromLocalJson(json: unknown): Order {
    return new Order(readFields(json, form))
  }

  /**
   * The body that shows the shop a cart: to create an order, and to ask for coupons, taxes, shipping and payment
   * methods. `lines` can narrow it to a part of the cart.
   */
  static toJson(
    cart: OrderedCart,
    customerId: string | undefined,
    paid: boolean,
    lines = cart.lines,
  ): JsonRecord {
    return buildOrderBody(cart, customerId, paid, lines)
  }

  /** Where the parcel goes. The shop leaves the address for it blank when it is the one of the bill. */
  get address(): Address | undefined {
    return this.shipping?.address1 ? this.shipping : this.billing
  }

  /** An amount of this order. */
  priceText(amount: number): string {
    return getCurrencyFormatted(amount, undefined, { currency: currencyOf(this), isExact: true })
  }

  /** The rows of its bill, which add up as they are written. */
  billTexts(amounts: readonly number[]): string[] {
    return getBillFormatted(amounts, undefined, { currency: currencyOf(this), isExact: true })
  }

  get isCancelled(): boolean {
    return this.status === 'cancelled' || this.status === 'canceled'
  }

  /** How many pieces were ordered. */
  get quantity(): number {
    return this.lineItems.reduce((sum, item) => sum + item.quantity, 0)
  }

  /** The form in which a guest's orders are kept on the device. */
  toOrderJson(): JsonRecord {
    return writeFields(this, form)
  }
}

/** What shows of a guest's order, and in its confirmation: the shop never tells a guest again. */
const form: StoredForm<Order> = {
  id: or(text, ''),
  number: or(text, ''),
  status: { read: text },
  createdAt: dateAt('date_created'),
  dateModified: false,
  currency: { read: text },
  isPaid: false,
  total: { ...or(money, 0), write: String },
  totalTax: false,
  taxes: false,
  discount: false,
  paymentMethodTitle: { key: 'payment_method_title', ...or(text, '') },
  shippingLines: {
    key: 'shipping_lines',
    read: (json) => readCosts(json, 'method_title'),
    write: (lines) => lines.map(({ title, cost }) => ({ method_title: title, total: String(cost) })),
  },
  fees: false,
  lineItems: { key: 'line_items', ...listOf(ProductItem.fromLocalJson) },
  billing: addressField,
  shipping: false,
  customerNote: false,
  page: { read: text },
  customer: { read: text },
  charged: { read: money },
  attemptId: false,
  address: false,
  isCancelled: false,
  quantity: false,
}

/** An old order may be in a currency that the shop has given up since. */
function currencyOf({ currency: code }: Order): string | Currency | undefined {
  const isKnown = advancedSettings.Currencies.some(({ currencyCode }) => currencyCode === code)
  return isKnown || !/^[A-Z]{3}$/.test(code ?? '') ? code : readCurrency(code ?? '', '')
}

function readCosts(json: unknown, nameKey: string): ExtraCost[] {
  return list(json)
    .map(record)
    .map((line) => ({ title: plainText(text(line[nameKey]) ?? ''), cost: money(line.total) ?? 0 }))
}
