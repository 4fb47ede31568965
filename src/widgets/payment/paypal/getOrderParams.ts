import { advancedSettings, paymentSettings } from '@/common/config'
import { inUnits } from '@/common/tools/currencyUnits'
import { payableAt, payableRate } from '@/common/tools/gatewayMoney'
import type { JsonRecord } from '@/common/tools/read'
import type { CartLine } from '@/entities/CartLine'
import { lineTotal, unitPrice } from '@/models/cart/totals'
import type { Bill } from '../bill'

/** PayPal refuses longer ones. */
const NAME_LENGTH = 127

/**
 * The bill in the form of PayPal, which refuses amounts that don't add up. So everything is counted in the smallest amounts
 * that it takes, and what rounding leaves over goes with the taxes.
 */
export function getOrderParams(bill: Bill): JsonRecord {
  const { currencyCode: currency } = advancedSettings.DefaultCurrency
  const items = bill.lines.map(itemOf)
  const subtotal = items.reduce((sum, { price, quantity }) => sum + price * quantity, 0)
  const shipping = units(bill.shipping)
  const total = units(bill.total)
  const taxes = units(bill.taxes)
  // The coupon and the points.
  const discount = Math.max(subtotal + shipping + taxes - total, 0)
  const tax = total - subtotal - shipping + discount
  const { address } = bill
  return {
    intent: 'sale',
    payer: { payment_method: 'paypal' },
    transactions: [
      {
        amount: {
          total: formatPrice(total),
          currency,
          details: {
            subtotal: formatPrice(subtotal),
            shipping: formatPrice(shipping),
            shipping_discount: formatPrice(-discount),
            tax: formatPrice(tax),
          },
        },
        description: 'The payment transaction description.',
        payment_options: { allowed_payment_method: 'INSTANT_FUNDING_SOURCE' },
        item_list: {
          items: items.map(({ name, quantity, price }) => ({
            name,
            quantity,
            price: formatPrice(price),
            currency,
          })),
          ...(paymentSettings.EnableShipping &&
            paymentSettings.EnableAddress &&
            address && {
              shipping_address: {
                recipient_name: `${address.firstName} ${address.lastName}`,
                line1: address.address1,
                line2: '',
                city: address.city,
                country_code: address.country,
                postal_code: address.postcode,
                phone: address.phone,
                state: address.state,
              },
            }),
        },
      },
    ],
    note_to_payer: 'Contact us for any questions on your order.',
  }
}

/** Where a piece has no price that PayPal takes, all pieces together are one: rounding would count for each. */
function itemOf(line: CartLine) {
  const { quantity, product } = line
  const name = (product.name ?? '').slice(0, NAME_LENGTH)
  const [price, all] = [units(unitPrice(line)), units(lineTotal(line))]
  return price * quantity === all
    ? { name, quantity, price }
    : { name: `${quantity} × ${name}`.slice(0, NAME_LENGTH), quantity: 1, price: all }
}

const rate = () => payableRate('paypal', advancedSettings.DefaultCurrency.currencyCode)

function units(amount: number): number {
  return inUnits(payableAt('paypal', amount, advancedSettings.DefaultCurrency.currencyCode), rate())
}

/** "1,234.50": PayPal takes the comma, and no minus but before a discount. */
function formatPrice(units: number): string {
  const digits = Math.log10(rate())
  const format = { minimumFractionDigits: digits, maximumFractionDigits: digits }
  return (units / rate() || 0).toLocaleString('en-US', format)
}
