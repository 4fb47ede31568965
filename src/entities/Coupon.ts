import { decodedText } from '@/common/tools/decodeText'
import { now } from '@/common/tools/now'
import { filledText, flag, list, number, record, text, texts, type JsonRecord } from '@/common/tools/read'
import { readShopDate } from './readShopDate'

/** A coupon of the shop. What it takes off a cart is computed by the shop alone. */
export class Coupon {
  readonly id: string = ''
  readonly code: string = ''
  /** Percent for "percent", else money. */
  readonly amount: number = 0
  /** "percent", "fixed_cart" or "fixed_product" */
  readonly discountType?: string
  readonly description?: string
  readonly dateExpires?: Date
  readonly usageCount?: number
  readonly usageLimit?: number
  readonly usageLimitPerUser?: number
  /** What the cart has to cost at least and at most; 0 for no limit. */
  readonly minimumAmount: number = 0
  readonly maximumAmount: number = 0
  readonly freeShipping: boolean = false
  readonly excludeSaleItems: boolean = false
  /** What the coupon is limited to; empty lists limit nothing. */
  readonly productIds: readonly string[] = []
  readonly excludedProductIds: readonly string[] = []
  readonly productCategories: readonly string[] = []
  readonly excludedProductCategories: readonly string[] = []
  readonly emailRestrictions: readonly string[] = []
  /** Ids or e-mail addresses, one for each use. */
  readonly usedBy: readonly string[] = []

  constructor(fields: Partial<Coupon> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): Coupon {
    const from = record(json)
    return new Coupon({
      id: text(from.id) ?? '',
      code: decodedText(from.code) ?? '',
      amount: number(from.amount) ?? 0,
      discountType: text(from.discount_type),
      description: filledText(decodedText(from.description)),
      dateExpires: readShopDate(from, 'date_expires'),
      usageCount: number(from.usage_count),
      usageLimit: number(from.usage_limit),
      usageLimitPerUser: number(from.usage_limit_per_user),
      minimumAmount: number(from.minimum_amount) ?? 0,
      maximumAmount: number(from.maximum_amount) ?? 0,
      freeShipping: flag(from.free_shipping) ?? false,
      excludeSaleItems: flag(from.exclude_sale_items) ?? false,
      productIds: texts(from.product_ids),
      excludedProductIds: texts(from.excluded_product_ids),
      productCategories: texts(from.product_categories),
      excludedProductCategories: texts(from.excluded_product_categories),
      emailRestrictions: texts(from.email_restrictions),
      usedBy: texts(from.used_by),
    })
  }

  get isPercentageDiscount(): boolean {
    return this.discountType === 'percent'
  }

  get isFixedCartDiscount(): boolean {
    return this.discountType === 'fixed_cart'
  }

  get isFixedProductDiscount(): boolean {
    return this.discountType === 'fixed_product'
  }

  get isExpired(): boolean {
    return this.dateExpires !== undefined && this.dateExpires.getTime() <= now()
  }

  /** The coupon's line in an order. */
  toJson(): JsonRecord {
    return { amount: this.amount, code: this.code, discount_type: this.discountType ?? null }
  }
}

/** The coupons that the shop offers. */
export class Coupons {
  readonly coupons: readonly Coupon[]

  constructor(coupons: readonly Coupon[]) {
    this.coupons = coupons
  }

  static getListCoupons(json: unknown): Coupons {
    return new Coupons(list(json).map(Coupon.fromJson))
  }
}
