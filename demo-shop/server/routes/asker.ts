import type { Context } from 'hono'
import type { Account } from '../accounts.ts'
import { invalidCookie } from '../http/Refusal.ts'
import type { Shop } from '../Shop.ts'

/** The address under which the shop was asked; its replies are full of it. */
export function originOf(c: Context): string {
  return new URL(c.req.url).origin
}

/** Who is signed in by the raw cookie: nobody without one, refused with a wrong one. */
function accountBy(shop: Shop, cookie: string | undefined): Account | undefined {
  if (!cookie) return undefined
  const account = shop.customerOf(cookie)
  if (!account) throw invalidCookie()
  return account
}

export function accountInHeader(shop: Shop, c: Context): Account | undefined {
  return accountBy(shop, c.req.header('User-Cookie'))
}

/** Who is signed in by the raw cookie, and there must be somebody. */
export function signedIn(shop: Shop, cookie: string): Account {
  const account = accountBy(shop, cookie)
  if (!account) throw invalidCookie()
  return account
}

/** The query carries the cookie as Base64. */
export function signedInByToken(shop: Shop, c: Context): Account {
  return signedIn(shop, Buffer.from(c.req.query('token') ?? '', 'base64').toString())
}
