import { advancedSettings } from '@/common/config'
import { smallestUnits } from '@/common/tools/money'
import { executePayment } from '@/widgets/payment/stripe/StripeServices'
import type { Gateway } from '@/widgets/payment/Gateway'
import { closePayment } from '@/widgets/payment/paymentServer'

/** The number on the shopper's card; none for who leaves the page. */
export const shopper = { cardNumber: '4242 4242 4242 4242' }

/** The gateway for cards without its page: the shopper types one card, and leaves when it isn't taken. */
export const stripeGateway: Gateway = {
  async pay({ total }, id) {
    const { cardNumber } = shopper
    const card = { cardNumber, cvv: '123', expiryDate: '12/40', cardHolderName: 'Ann Lee' }
    const { currencyCode } = advancedSettings.DefaultCurrency
    const amount = smallestUnits(total)
    if (cardNumber)
      await executePayment({ id, amount, currencyCode, emailAddress: 'ann@shop.test', card }).catch(() => {})
  },
  close: closePayment,
}
