import { serverSettings } from './config/server'

/** Stands at the end of the address until the app opens. Whoever comes with it was sent back by the server. */
const moved = '#moved'
const withoutWww = (host: string) => host.replace(/^www\./, '')

/**
 * Opens the page at the shop's own address: WordPress sends on who comes to its pages with or without "www." or
 * "https", but not who comes to the app, where no script may run then, and no checkout opens. Answers whether the page
 * leaves.
 */
export function moveToShop(): boolean {
  const { origin, host } = new URL(serverSettings.url)
  const isElsewhere = location.origin !== origin && withoutWww(location.host) === withoutWww(host)
  if (!isElsewhere || location.hash === moved) return false
  location.replace(origin + location.pathname + location.search + moved)
  return true
}
