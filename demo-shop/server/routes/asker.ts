import type { Context } from 'hono'
import type { Account } from '../accounts.ts'
import { invalidCookie } from '../http/refusals.ts'
import type { Shop } from '../Shop.ts'

/** The address under which the shop was asked; its replies are full of it. */
export function originOf(c: Context): string {
  return new URL(c.req.url).origin
}

/** Whose login is in the header: nobody's without one. A wrong one is refused. */
export function accountInHeader(shop: Shop, c: Context): Account | undefined {
  const cookie = c.req.header('User-Cookie')
  if (!cookie) return undefined
  const account = shop.customerOf(cookie)
  if (!account) throw invalidCookie()
  return account
}

/** The same where there must be somebody. */
export function signedIn(shop: Shop, c: Context): Account {
  const account = accountInHeader(shop, c)
  if (!account) throw invalidCookie()
  return account
}
