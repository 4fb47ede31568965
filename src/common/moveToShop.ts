import { shopUrl } from '@/common/config/shop'
import { tabItems } from './storage/tabItems'

/** When this window has moved last, in milliseconds. */
const movedItem = 'movedToShop'
/** Whoever is back so soon was sent back by the server. */
const PAUSE = 10_000
const withoutWww = (host: string) => host.replace(/^www\./, '')

/**
 * Opens the page at the shop's own address: WordPress sends on who comes to its pages with or without "www." or "https", but
 * not who comes to the app, where no script may run then, and no checkout opens. Answers whether the page leaves.
 */
export function moveToShop(): boolean {
  const { origin, host } = new URL(shopUrl)
  if (location.origin === origin || withoutWww(location.host) !== withoutWww(host)) return false
  if (Date.now() - Number(tabItems.get(movedItem) ?? 0) < PAUSE) return false
  tabItems.set(movedItem, String(Date.now()))
  location.replace(origin + location.href.slice(location.origin.length))
  return true
}
