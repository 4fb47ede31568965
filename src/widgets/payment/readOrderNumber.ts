import { serverSettings } from '@/common/config'

/**
 * The number of the order that a page of the shop confirms; "0" when its address doesn't say the number. Only the path
 * on the shop's own host counts: a gateway may carry the same address along, before anything is paid.
 */
export function readOrderNumber(address: string): string | undefined {
  const { host, pathname } = new URL(address)
  if (host !== new URL(serverSettings.url).host) return undefined
  const number = /\/order-received(?:\/([^/]*)|$)/.exec(pathname)
  if (number) return number[1] || '0'
  return /\/(?:checkout\/success|thank_you)(?![\w-])/.test(pathname) ? '0' : undefined
}
