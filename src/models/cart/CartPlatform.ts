import { cartLimits } from '@/common/config'
import { S } from '@/messages/S'
import type { AddonsOption } from '@/entities/AddonsOption'
import type { CartLine } from '@/entities/CartLine'
import type { Coupon } from '@/entities/Coupon'
import type { Product } from '@/entities/Product'
import type { ProductAddons } from '@/entities/ProductAddons'

/** A product as chosen, on its way into the cart. */
export type CartChoice = Omit<CartLine, 'key'>

type Refusal = string | undefined

/** What the cart does differently from one shop platform to the next. */
export interface CartPlatform {
  /** Choices with the same key share a line. */
  lineKey(choice: CartChoice): string
  /** What the shopper still has to choose. */
  missingChoice(choice: CartChoice): Refusal
  /** Why the shopper can't have so many of a product, whatever the choices. */
  limitRefusal(quantity: number): Refusal
  /** Why the shop can't sell this quantity of a line, given the other lines of the same product. */
  stockRefusal(line: CartChoice, others: readonly CartLine[]): Refusal
  /** What a coupon takes off; absent where the shop works it out. */
  couponCost?(coupon: Coupon, subTotal: number): number
}

const woocommerce: CartPlatform = {
  lineKey(choice) {
    const options = Object.entries(choice.options).map(([name, value]) => `-${name}${value}`)
    const addons = choice.addons.map(({ parent = '', label }) => `+${parent}${label}`)
    return [variationKey(choice), ...options.toSorted(), ...addons.toSorted()].join('')
  },
  missingChoice: ({ product, variation, options, addons }) => {
    const isOpen = product.isVariable && !variation
    if (isOpen || Object.values(options).some((value) => !value)) return S.pleaseSelectAllAttributes
    return missingAddons(product, addons) ? S.pleaseSelectRequiredOptions : undefined
  },
  limitRefusal(quantity) {
    const limit = cartLimits.maxAllowQuantity
    return quantity > limit ? atMost(limit) : undefined
  },
  stockRefusal,
}

/** Shops without extras, whose coupons the app works out. */
const plain: CartPlatform = {
  lineKey: variationKey,
  missingChoice: () => undefined,
  limitRefusal: () => undefined,
  stockRefusal,
  couponCost: (coupon, subTotal) =>
    coupon.isPercentageDiscount ? (subTotal * coupon.amount) / 100 : coupon.amount,
}

const strapi: CartPlatform = {
  ...plain,
  // One variation may stand for several colours.
  lineKey: woocommerce.lineKey,
  // Attributes without a choice: the variations are still on their way.
  missingChoice: ({ product, variation }) =>
    product.type === 'simple' && product.attributes.length > 0 && !variation ? S.loading : undefined,
}

const platforms: Readonly<Record<string, CartPlatform>> = {
  magento: plain,
  opencart: plain,
  presta: strapi,
  strapi,
  // The shop checks the stock itself.
  shopify: { ...plain, stockRefusal: () => undefined },
}

/** The marketplaces are WooCommerce too. */
export function cartPlatform(type: string): CartPlatform {
  return platforms[type] ?? woocommerce
}

/** The first group of extras that wants a choice and has none. */
export function missingAddons(
  { addOns }: Product,
  addons: readonly AddonsOption[],
): ProductAddons | undefined {
  return addOns.find(({ name, required }) => required && !addons.some(({ parent }) => parent === name))
}

function variationKey({ product, variation }: CartChoice): string {
  return variation?.id ? `${product.id}-${variation.id}` : product.id
}

function stockRefusal(line: CartChoice, others: readonly CartLine[]): Refusal {
  const { product, variation } = line
  // A variation may count its own stock although the product as a whole doesn't.
  const stock = (variation ?? product).stockQuantity
  const isCounted = product.manageStock || variation !== undefined
  const isUnlimited = (variation ?? product).backordersAllowed
  const sharing = others.filter((other) => stockOwner(other) === stockOwner(line))
  if (isCounted && !isUnlimited && stock !== undefined && count([line, ...sharing]) > stock) {
    return `${S.currentlyWeOnlyHave} ${stock} ${S.ofThisProduct}`
  }
  // The product's own limits hold whatever the stock is: the shop would refuse the order.
  const { minQuantity, maxQuantity } = product
  const total = count([line, ...others])
  if (maxQuantity && total > maxQuantity) return atMost(maxQuantity)
  return minQuantity && total < minQuantity ? `${S.minimumQuantityIs} ${minQuantity}` : undefined
}

/** Whose stock the line of a product is taken from: of the variation, or of the product, which others may share. */
function stockOwner({ variation }: CartChoice): string {
  return variation && !variation.sharesStock ? variation.id : 'product'
}

function atMost(limit: number): string {
  return `${S.youCanOnlyPurchase} ${limit} ${S.forThisProduct}`
}

function count(lines: readonly CartChoice[]): number {
  return lines.reduce((sum, { quantity }) => sum + quantity, 0)
}
