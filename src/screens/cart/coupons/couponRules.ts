import { advancedSettings } from '@/common/config'
import { DAY } from '@/common/tools/milliseconds'
import { now } from '@/common/tools/now'
import type { Coupon } from '@/entities/Coupon'
import type { User } from '@/entities/User'

type Shopper = Pick<User, 'id' | 'email'>

/** How long before its end a coupon is called expiring. */
const EXPIRING_TIME = 3 * DAY

/** Whether the list shows a coupon. One that is for somebody else only shows to who knows its code. */
export function isListed(coupon: Coupon, search: string, shopper: Shopper | undefined): boolean {
  const { ShowAllCoupons, ShowExpiredCoupons } = advancedSettings
  const { code, description = '', isExpired } = coupon
  const words = search.trim().toLowerCase()
  if (!code || (isExpired && !ShowExpiredCoupons)) return false
  if (words && code.toLowerCase() === words) return true
  if (!ShowAllCoupons) return !words && isForShopper(coupon, shopper)
  const isFound = [code, description].some((text) => text.toLowerCase().includes(words))
  return isFound && (coupon.emailRestrictions.length === 0 || isForShopper(coupon, shopper))
}

/** Whether a coupon names the shopper. "*@example.com" names everybody there. */
export function isForShopper({ emailRestrictions }: Coupon, shopper: Shopper | undefined): boolean {
  const email = shopper?.email.toLowerCase()
  return emailRestrictions
    .map((allowed) => allowed.toLowerCase())
    .some((allowed) => (allowed.startsWith('*') ? email?.endsWith(allowed.slice(1)) : email === allowed))
}

/** How often the shopper can still use it; nothing for as often as they like. */
export function usesLeft(coupon: Coupon, shopper: Shopper | undefined): number | undefined {
  const { usageLimit, usageCount = 0, usageLimitPerUser, usedBy } = coupon
  const own = usedBy.filter((name) => name === shopper?.id || name === shopper?.email).length
  const left = [
    usageLimit && usageLimit - usageCount,
    shopper && usageLimitPerUser && usageLimitPerUser - own,
  ]
  const limits = left.filter((limit) => limit !== undefined)
  return limits.length > 0 ? Math.max(0, Math.min(...limits)) : undefined
}

export function isOver(coupon: Coupon, shopper: Shopper | undefined): boolean {
  return coupon.isExpired || usesLeft(coupon, shopper) === 0
}

export function isExpiringSoon({ dateExpires, isExpired }: Coupon): boolean {
  return dateExpires !== undefined && !isExpired && dateExpires.getTime() <= now() + EXPIRING_TIME
}
