import { advancedSettings, paymentSettings } from '@/common/config'
import { smallestUnits } from '@/common/tools/money'
import type { JsonRecord } from '@/common/tools/read'
import type { CartLine } from '@/entities/CartLine'
import { unitPrice } from '@/models/cart/totals'
import type { Bill } from '../bill'

/** PayPal refuses longer ones. */
const NAME_LENGTH = 127

/**
 * The bill in the form of PayPal, which refuses amounts that don't add up. So everything is counted in the smallest unit,
 * and what rounding leaves over goes with the taxes.
 */
export function getOrderParams(bill: Bill): JsonRecord {
  const { currencyCode: currency } = advancedSettings.DefaultCurrency
  const subtotal = bill.lines.reduce((sum, line) => sum + priceOf(line) * line.quantity, 0)
  const shipping = smallestUnits(bill.shipping)
  const total = smallestUnits(bill.total)
  const taxes = smallestUnits(bill.taxes)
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
          items: bill.lines.map((line) => ({
            name: line.product.name?.slice(0, NAME_LENGTH),
            quantity: line.quantity,
            price: formatPrice(priceOf(line)),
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

const priceOf = (line: CartLine) => smallestUnits(unitPrice(line))

/** "1,234.50": PayPal takes the comma, and no minus but before a discount. */
function formatPrice(units: number): string {
  const { smallestUnitRate } = advancedSettings.DefaultCurrency
  const digits = Math.round(Math.log10(smallestUnitRate))
  const format = { minimumFractionDigits: digits, maximumFractionDigits: digits }
  return (units / smallestUnitRate || 0).toLocaleString('en-US', format)
}
