/*
 * Describes one account in three shapes: the shop's customer record, the signed-in user as the
 * companion plugin tells it, and the answer to a changed profile. The same values go by different
 * keys in them, such as first_name, firstname and firstName, so a new field has to be added to
 * each shape under its own name. The record is also the one that reads the shop's orders, and it
 * adds them up anew on each call.
 */
import { displayName, nicename, type Account } from '../accounts.ts'
import { addressReply } from '../cart/address.ts'
import { dates } from '../dates.ts'
import { decimal } from '../money.ts'
import type { Shop } from '../Shop.ts'

/** The record that the shop keeps: `customers/2`. */
export function customerReply(shop: Shop, customer: Account, origin: string) {
  const { timeZone } = shop.catalogue.shop
  // Orders of any status count towards orders_count, while the sum below takes just those with a
  // payment date. With one paid order of 2500 cents and one unpaid of 1000, the count is 2 and the
  // total 2500 cents.
  const orders = [...shop.orders.values()].filter((order) => order.customer === customer.id)
  const spent = orders.filter(({ paid }) => paid).reduce((sum, { totals }) => sum + totals.total, 0)
  const here = `${origin}/wp-json/wc/v2/customers`
  return {
    id: customer.id,
    ...dates('date_created', customer.registered, timeZone),
    ...dates('date_modified', customer.registered, timeZone),
    email: customer.email,
    first_name: customer.firstName,
    last_name: customer.lastName,
    role: customer.role,
    username: customer.username,
    billing: addressReply(customer.billing, 'billing'),
    shipping: addressReply(customer.shipping, 'shipping'),
    is_paying_customer: spent > 0,
    avatar_url: avatarOf(customer, origin),
    meta_data: [],
    orders_count: orders.length,
    total_spent: decimal(spent),
    _links: { self: [{ href: `${here}/${customer.id}` }], collection: [{ href: here }] },
  }
}

/** The person who is signed in, as the companion plugin tells it. */
export function userReply(shop: Shop, customer: Account, origin: string) {
  const vendor = customer.role === 'seller'
  // A seller goes by another role name in a wcfm marketplace. This name serves both as the role
  // and as the key in capabilities, so the two agree.
  const role = vendor && shop.marketplace === 'wcfm' ? 'wcfm_vendor' : customer.role
  return {
    id: customer.id,
    username: customer.username,
    nicename: nicename(customer),
    email: customer.email,
    url: customer.url ?? '',
    registered: dates('at', customer.registered, shop.catalogue.shop.timeZone)['at']?.replace('T', ' '),
    displayname: displayName(customer),
    firstname: customer.firstName,
    lastname: customer.lastName,
    nickname: customer.username,
    description: '',
    capabilities: { [role]: true },
    role: [role],
    shipping: addressReply(customer.shipping, 'shipping'),
    billing: addressReply(customer.billing, 'billing'),
    avatar: avatarOf(customer, origin),
    ...(vendor && shop.marketplace === 'dokan' && { dokan_enable_selling: 'yes' }),
  }
}

/** The answer to a changed profile has names of its own. */
export function profileReply(customer: Account, origin: string) {
  return {
    id: customer.id,
    username: customer.username,
    nicename: nicename(customer),
    firstName: customer.firstName,
    lastName: customer.lastName,
    displayname: displayName(customer),
    email: customer.email,
    avatar: avatarOf(customer, origin),
  }
}

/**
 * A path is resolved against the shop's address; a picture that already has a whole address keeps
 * it.
 */
function avatarOf(customer: Account, origin: string): string {
  return new URL(customer.picture, origin).href
}
