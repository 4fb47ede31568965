import type { Context } from 'hono'
import { Refusal } from '../../server/http/Refusal.ts'
import type { Account } from './accounts.ts'
import type { Shop } from './Shop.ts'

/** What the key of the app may read: anybody can take the key out of the app. */
const isPublic = /^\/(products(?!.*\/reviews)|variations|coupons|plumo)(\/|$)/
const ownThing = /^\/(customers|orders)(?:\/(\d+)(?:\/(notes|downloads))?)?$/

/**
 * A key of WooCommerce has the rights of its user, and this one's sees the catalogue and the coupons. What belongs to
 * somebody is for whoever sends their login along; the companion plugin sees to that.
 */
export function checkRights(shop: Shop, c: Context): void {
  if (c.req.method !== 'GET') {
    const message = 'The API key provided does not have write permissions.'
    throw new Refusal(401, 'woocommerce_rest_authentication_error', message)
  }
  const path = c.req.path.replace(/^\/wp-json\/wc\/v[23]/, '')
  if (isPublic.test(path)) return
  const account = shop.customerOf(c.req.header('User-Cookie') ?? '')
  if (account && isOwn(shop, account, path, c.req.query('customer'))) return
  const what = /\/\d+$/.test(path) ? 'view this resource' : 'list resources'
  throw new Refusal(403, 'woocommerce_rest_cannot_view', `Sorry, you cannot ${what}.`)
}

function isOwn(shop: Shop, { id }: Account, path: string, customer: string | undefined): boolean {
  const [, kind, number, part] = ownThing.exec(path) ?? []
  if (kind === 'customers') return Number(number) === id
  if (kind !== 'orders') return false
  // A list says whose orders it wants.
  if (!number) return Number(customer) === id
  const order = shop.orders.get(Number(number))
  // A vendor reads the notes of what came to their store.
  const isSold = part === 'notes' && order?.lines.every(({ product }) => product.vendor === id)
  return isSold || order?.customer === id
}
