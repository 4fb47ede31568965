import { shortDate } from '@/common/tools/dates'
import { formatTimeLeft } from '@/common/tools/relativeTime'
import { currentLocale, languageOf } from '@/messages/locale'
import { S } from '@/messages/S'
import type { Coupon } from '@/entities/Coupon'
import type { AppModel } from '@/models/AppModel'
import { isExpiringSoon, isForShopper } from './couponRules'

/** What a coupon takes off: "10%", or an amount of money. */
export function couponAmount(coupon: Coupon, app: AppModel): string {
  const { amount, isFixedCartDiscount, isFixedProductDiscount } = coupon
  if (isFixedCartDiscount || isFixedProductDiscount) return app.priceText(amount)
  return coupon.isPercentageDiscount ? `${amount}%` : String(amount)
}

export function couponType({
  code,
  isPercentageDiscount,
  isFixedCartDiscount,
  isFixedProductDiscount,
}: Coupon): string {
  if (isPercentageDiscount) return S.discount
  if (isFixedCartDiscount) return S.fixedCartDiscount
  return isFixedProductDiscount ? S.fixedProductDiscount : code.toUpperCase()
}

const kindFirst = new Set(['ar', 'es', 'fr', 'he', 'id', 'it', 'ku', 'pt', 'ro', 'ru', 'th', 'vi'])

/** Whether the language says "Discount 20%", not "20% Discount". */
export function saysKindFirst(): boolean {
  return kindFirst.has(languageOf(currentLocale()))
}

/** What the shop will ask of the cart. */
export function couponConditions(coupon: Coupon, app: AppModel, shopper?: { id: string; email: string }) {
  const { minimumAmount, maximumAmount, productIds, productCategories } = coupon
  return [
    isForShopper(coupon, shopper) && S.couponForYou,
    minimumAmount > 0 && S.couponAtLeast(app.priceText(minimumAmount)),
    maximumAmount > 0 && S.couponAtMost(app.priceText(maximumAmount)),
    productIds.length + productCategories.length > 0 && S.couponSomeProducts,
    coupon.excludeSaleItems && S.couponNotOnSale,
  ].filter((text) => text !== false)
}

export function couponDate(coupon: Coupon): string | undefined {
  const { dateExpires } = coupon
  if (!dateExpires) return undefined
  if (isExpiringSoon(coupon)) return S.expiringInTime(formatTimeLeft(dateExpires))
  // Shops end a coupon as the day begins that they name: it is the one before that still counts.
  return S.validUntilDate(shortDate(new Date(dateExpires.getTime() - 1)))
}
