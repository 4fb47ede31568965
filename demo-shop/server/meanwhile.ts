import { Refusal } from '../../server/http/Refusal.ts'
import type { Shop } from './Shop.ts'

/**
 * What happens in a shop while somebody orders: a price, a stock or a coupon changes, every sign-in ends, a way to pay or to
 * ship is taken off. What isn't named stays.
 */
export interface Meanwhile {
  product?: { name: string; price?: number; stock?: number }
  coupon?: { code: string; amount?: number; isUsedUp?: boolean }
  signOut?: boolean
  /** What is still on offer, by the ids of the methods. */
  payment?: readonly string[]
  /** What all shipping costs from now on. */
  shipping?: number
  /** So many hours have passed, as in the browser whose clock was put forward. */
  hours?: number
}

export function changeMeanwhile(
  shop: Shop,
  { product, coupon, signOut, payment, shipping, hours = 0 }: Meanwhile,
): void {
  if (product) {
    const sold = [...shop.products.values()].find(({ name }) => name === product.name)
    if (sold?.type !== 'simple') throw new Refusal(400, 'no_product', `No simple product "${product.name}"`)
    const { sale: _, ...regular } = sold
    if (product.price !== undefined) shop.products.set(sold.id, { ...regular, price: product.price })
    if (product.stock !== undefined) shop.count(sold, product.stock)
  }
  if (coupon) {
    const changed = shop.coupons.get(coupon.code.toLowerCase())
    if (!changed) throw new Refusal(400, 'no_coupon', `No coupon "${coupon.code}"`)
    if (coupon.amount !== undefined) changed.amount = coupon.amount
    if (coupon.isUsedUp) changed.usageLimit = changed.usageCount
  }
  if (signOut) shop.signOutAll()
  shop.timeAhead += hours * 3_600_000
  const { paymentMethods, shippingZones } = shop.catalogue
  if (payment)
    shop.catalogue = {
      ...shop.catalogue,
      paymentMethods: paymentMethods.filter(({ id }) => payment.includes(id)),
    }
  if (shipping !== undefined) {
    const zones = structuredClone(shippingZones)
    for (const method of zones.flatMap(({ methods }) => methods)) method.cost = shipping
    shop.catalogue = { ...shop.catalogue, shippingZones: zones }
  }
}
