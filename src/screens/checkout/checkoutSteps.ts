import { paymentSettings } from '@/common/config'
import { S } from '@/messages/S'
import type { CartModel } from '@/models/cart/CartModel'

export type CheckoutStep = 'address' | 'shipping' | 'review' | 'payment'

/** The steps that the shop and the cart want. */
export function checkoutSteps({ needsShipping }: Pick<CartModel, 'needsShipping'>): readonly CheckoutStep[] {
  const { EnableAddress, EnableReview } = paymentSettings
  const wanted = { address: EnableAddress, shipping: needsShipping, review: EnableReview, payment: true }
  return (['address', 'shipping', 'review', 'payment'] as const).filter((step) => wanted[step])
}

export const stepNames: Readonly<Record<CheckoutStep, () => string>> = {
  address: () => S.address,
  shipping: () => S.shipping,
  review: () => S.review,
  payment: () => S.payment,
}

/** What the button says that leads to a step. */
export const continueTo: Readonly<Record<CheckoutStep, () => string>> = {
  address: () => S.continues,
  shipping: () => S.continueToShipping,
  review: () => S.continueToReview,
  payment: () => S.continueToPayment,
}
