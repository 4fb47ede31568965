import { paymentSettings } from '@/common/config'
import { S } from '@/generated/S'

export type CheckoutStep = 'address' | 'shipping' | 'review' | 'payment'

/** The steps that the shop wants. */
export function checkoutSteps(): readonly CheckoutStep[] {
  const { EnableAddress, EnableShipping, EnableReview } = paymentSettings
  const wanted = { address: EnableAddress, shipping: EnableShipping, review: EnableReview, payment: true }
  return (['address', 'shipping', 'review', 'payment'] as const).filter((step) => wanted[step])
}

/** What each step is called in the head of the checkout, and on the ways to it. */
export const stepNames: Readonly<
  Record<CheckoutStep, { name: () => string; next: () => string; back: () => string }>
> = {
  address: { name: () => S.address, next: () => S.continues, back: () => S.goBackToAddress },
  shipping: { name: () => S.shipping, next: () => S.continueToShipping, back: () => S.goBackToShipping },
  review: { name: () => S.review, next: () => S.continueToReview, back: () => S.goBackToReview },
  payment: { name: () => S.payment, next: () => S.continueToPayment, back: () => S.back },
}
