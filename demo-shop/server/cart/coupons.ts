import { Refusal } from '../../../server/http/Refusal.ts'
import type { Coupon, Customer } from '../../content/index.ts'
import { cents, priceHtml, sum, type Cents } from '../money.ts'
import { onSale } from '../prices.ts'
import type { Shop } from '../Shop.ts'
import { itemOf, subtotalOf, type CartLine } from './lines.ts'

/** Who wants to use a coupon. A guest is known by the e-mail address only. */
interface Buyer {
  customer?: Customer | undefined
  email: string
}

/** Refuses a coupon with the shop's own text, or gives it back. */
export function checkCoupon(shop: Shop, code: string, lines: readonly CartLine[], buyer: Buyer): Coupon {
  const coupon = findCoupon(shop, code)
  checkUse(coupon, buyer)
  checkSpend(shop, coupon, subtotalOf(lines))
  checkProducts(shop, coupon, lines)
  return coupon
}

/**
 * What a coupon takes off each line. Percent and product coupons pass over the products that they aren't for;
 * a cart coupon counts for all, since it refuses a cart with one that it isn't for.
 */
export function takeOff(shop: Shop, coupon: Coupon, lines: readonly CartLine[]): Cents[] {
  const fits = (line: CartLine) => coupon.type === 'fixed_cart' || fitsLine(shop, coupon, line)
  const worth = lines.map((line) => (fits(line) ? line.worth : 0))
  if (coupon.type === 'percent') return share(worth, (sum(worth) * coupon.amount) / 100)
  if (coupon.type === 'fixed_cart') return share(worth, cents(coupon.amount))
  return lines.map((line, index) => Math.min(worth[index] ?? 0, cents(coupon.amount) * line.quantity))
}

function findCoupon(shop: Shop, code: string): Coupon {
  const wanted = code.trim().toLowerCase()
  if (wanted === '') throw refuse(111, 'Please enter a coupon code.')
  const coupon = shop.coupons.get(wanted)
  if (!coupon) throw refuse(105, `Coupon "${wanted}" cannot be applied because it does not exist.`)
  return coupon
}

function checkUse(coupon: Coupon, { customer, email }: Buyer): void {
  const names = new Set([...(customer ? [String(customer.id), customer.email] : []), email].filter(Boolean))
  const uses = coupon.usedBy.filter((name) => names.has(name)).length
  const usedUp = coupon.usageLimit !== undefined && coupon.usageCount >= coupon.usageLimit
  const usedUpHere = coupon.usageLimitPerUser !== undefined && uses >= coupon.usageLimitPerUser
  if (usedUp || usedUpHere) throw refuse(106, `Usage limit for ${nameOf(coupon)} has been reached.`)
  if (coupon.expires && coupon.expires <= new Date())
    throw refuse(107, `Coupon "${coupon.code.toLowerCase()}" has expired.`)
  if (coupon.emails?.length && !coupon.emails.some((pattern) => fitsEmail(pattern, names))) {
    throw refuse(
      102,
      `Please enter a valid email at checkout to use coupon code "${coupon.code.toLowerCase()}".`,
    )
  }
}

/** "*@shop.example" means everyone there. */
function fitsEmail(pattern: string, names: ReadonlySet<string>): boolean {
  return [...names].some((name) => {
    const email = name.toLowerCase()
    return pattern.startsWith('*')
      ? email.endsWith(pattern.slice(1).toLowerCase())
      : email === pattern.toLowerCase()
  })
}

function checkSpend(shop: Shop, coupon: Coupon, subtotal: Cents): void {
  const { currency } = shop.catalogue.shop
  if (coupon.minimum && subtotal < cents(coupon.minimum)) {
    throw refuse(
      108,
      `The minimum spend for ${nameOf(coupon)} is ${priceHtml(cents(coupon.minimum), currency)}.`,
    )
  }
  if (coupon.maximum && subtotal > cents(coupon.maximum)) {
    throw refuse(
      112,
      `The maximum spend for ${nameOf(coupon)} is ${priceHtml(cents(coupon.maximum), currency)}.`,
    )
  }
}

function checkProducts(shop: Shop, coupon: Coupon, lines: readonly CartLine[]): void {
  if (coupon.type !== 'fixed_cart') {
    if (!lines.some((line) => fitsLine(shop, coupon, line))) throw notForThese(coupon)
    return
  }
  if (!lines.some((line) => isWanted(shop, coupon, line))) throw notForThese(coupon)
  if (coupon.excludeSaleItems && lines.some((line) => onSale(itemOf(line)))) {
    throw refuse(110, `Sorry, ${nameOf(coupon)} is not valid for sale items.`)
  }
  const products = lines.filter((line) => names(coupon.excludedProducts, line))
  if (products.length > 0) {
    const list = products.map(({ product }) => product.name).join(', ')
    throw refuse(113, `Sorry, ${nameOf(coupon)} is not applicable to the products: ${list}.`)
  }
  const excluded = new Set(coupon.excludedCategories)
  const categories = new Set(
    lines.flatMap(({ product }) => [...shop.index.categoriesOf(product)].filter((id) => excluded.has(id))),
  )
  if (categories.size > 0) {
    const list = [...categories].map((id) => shop.index.categories.get(id)?.name).join(', ')
    throw refuse(114, `Sorry, ${nameOf(coupon)} is not applicable to the categories: ${list}.`)
  }
}

function fitsLine(shop: Shop, coupon: Coupon, line: CartLine): boolean {
  return (
    isWanted(shop, coupon, line) &&
    !names(coupon.excludedProducts, line) &&
    !isIn(shop, coupon.excludedCategories, line) &&
    !(coupon.excludeSaleItems && onSale(itemOf(line)))
  )
}

function isWanted(shop: Shop, coupon: Coupon, line: CartLine): boolean {
  return (
    (!coupon.products?.length || names(coupon.products, line)) &&
    (!coupon.categories?.length || isIn(shop, coupon.categories, line))
  )
}

function names(ids: readonly number[] | undefined, { product, variation }: CartLine): boolean {
  return (
    ids !== undefined && (ids.includes(product.id) || (variation !== undefined && ids.includes(variation.id)))
  )
}

function isIn(shop: Shop, categories: readonly number[] | undefined, { product }: CartLine): boolean {
  const own = shop.index.categoriesOf(product)
  return categories !== undefined && categories.some((id) => own.has(id))
}

/** Spreads an amount over lines by their worth, to the last hundredth. */
function share(worth: readonly Cents[], amount: number): Cents[] {
  const whole = sum(worth)
  const total = Math.min(whole, Math.round(amount))
  let before = 0
  let given = 0
  return worth.map((one) => {
    before += one
    const part = whole === 0 ? 0 : Math.round((total * before) / whole) - given
    given += part
    return part
  })
}

function notForThese(coupon: Coupon): Refusal {
  return refuse(109, `Sorry, ${nameOf(coupon)} is not applicable to your cart contents.`)
}

function nameOf({ code }: Coupon): string {
  return `coupon "${code.toLowerCase()}"`
}

function refuse(reason: number, message: string): Refusal {
  return new Refusal(400, 'woocommerce_rest_invalid_coupon', message, { reason })
}
