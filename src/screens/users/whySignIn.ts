import { S } from '@/messages/S'
import type { Models } from '@/models/Models'

/** Why the shopper has to sign in again, if there is a reason. */
export function whySignIn({ payment, user }: Pick<Models, 'payment' | 'user'>): string | undefined {
  if (payment.news?.state === 'paid') return S.paidSignIn
  return user.isExpired ? S.signedOutByShop : undefined
}
