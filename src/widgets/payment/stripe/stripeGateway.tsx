import { VendeloNavigate } from '@/routes'
import type { Gateway } from '../Gateway'
import { StripePayment } from './StripePayment'

/** The shopper types a card into the app, which gives it to Stripe alone. */
export const stripeGateway: Gateway = {
  async pay(bill, id, review) {
    await VendeloNavigate.push(() => <StripePayment bill={bill} id={id} review={review} />, {
      style: 'dialog',
    })
  },
}
