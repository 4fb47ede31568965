import { advancedSettings } from '@/common/config'
import { smallestUnits } from '@/common/tools/money'
import type { Gateway } from '@/widgets/payment/Gateway'
import { executePayment } from '@/widgets/payment/stripe/StripeServices'

/** The number on the shopper's card, none for who leaves the page, and what happens while they type it. */
export const shopper = { cardNumber: '4242 4242 4242 4242', types: (): unknown => undefined }

/** The gateway for cards without its page: the shopper types one card, and leaves when it isn't taken. */
export const stripeGateway: Gateway = {
  async pay(_, id, review) {
    const { cardNumber, types } = shopper
    await types()
    const bill = cardNumber && (await review().catch(() => undefined))
    if (!bill) return
    const card = { cardNumber, cvv: '123', expiryDate: '12/40', cardHolderName: 'Ann Lee' }
    const { currencyCode } = advancedSettings.DefaultCurrency
    const amount = smallestUnits(bill.total)
    await executePayment({ id, amount, currencyCode, emailAddress: 'ann@shop.test', card }).catch(() => {})
  },
}
