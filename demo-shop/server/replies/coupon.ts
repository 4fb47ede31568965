/*
 * Turns a coupon of the catalogue into the reply that WooCommerce's REST API gives for it. Amounts
 * go through cents and decimal, limits that the coupon leaves out become null, and lists that it
 * leaves out become empty. The personal lists are cut down to what concerns the reader, so callers
 * who answer a signed-in person have to pass that account.
 */
import type { Coupon } from '../../content/index.ts'
import type { Account } from '../accounts.ts'
import { dates } from '../dates.ts'
import { decimal, cents } from '../money.ts'
import type { Shop } from '../Shop.ts'

/** Whom it is for, and who has used it, is for `reader` to see alone. */
export function couponReply(shop: Shop, coupon: Coupon, origin: string, reader?: Account) {
  // Keeps just the entries that equal the reader's id, as text, or email. Without a reader nothing
  // passes, so both lists come out empty even for a restricted coupon.
  const own = (names: readonly string[] = []) =>
    names.filter((name) => reader && [String(reader.id), reader.email].includes(name))
  const { timeZone } = shop.catalogue.shop
  // Coupons carry no creation date here, so they share this fixed one.
  const created = new Date(Date.UTC(2026, 0, 1))
  const here = `${origin}/wp-json/wc/v2/coupons`
  return {
    id: coupon.id,
    code: coupon.code.toLowerCase(),
    amount: decimal(cents(coupon.amount)),
    status: 'publish',
    ...dates('date_created', created, timeZone),
    ...dates('date_modified', created, timeZone),
    discount_type: coupon.type,
    description: coupon.description,
    ...dates('date_expires', coupon.expires, timeZone),
    usage_count: coupon.usageCount,
    individual_use: coupon.individualUse ?? false,
    product_ids: coupon.products ?? [],
    excluded_product_ids: coupon.excludedProducts ?? [],
    usage_limit: coupon.usageLimit ?? null,
    usage_limit_per_user: coupon.usageLimitPerUser ?? null,
    limit_usage_to_x_items: null,
    free_shipping: coupon.freeShipping ?? false,
    product_categories: coupon.categories ?? [],
    excluded_product_categories: coupon.excludedCategories ?? [],
    exclude_sale_items: coupon.excludeSaleItems ?? false,
    minimum_amount: decimal(cents(coupon.minimum ?? 0)),
    maximum_amount: decimal(cents(coupon.maximum ?? 0)),
    email_restrictions: own(coupon.emails),
    used_by: own(coupon.usedBy),
    meta_data: [],
    _links: {
      self: [{ href: `${here}/${coupon.id}` }],
      collection: [{ href: here }],
    },
  }
}
