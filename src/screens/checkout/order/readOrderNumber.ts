import { isOfShop } from '@/common/http/isOfShop'
import { Order } from '@/entities/Order'

/**
 * The number of the order that a page of the shop confirms; "0" when its address doesn't say the number. Only the path
 * on the shop's own host counts: a gateway may carry the same address along, before anything is paid. The order's key says
 * nothing: it is in the address of a page to pay on, too, which owners can rename.
 */
export function readOrderNumber(address: string): string | undefined {
  if (!isOfShop(address)) return undefined
  const { pathname } = new URL(address)
  const number = /\/order-received(?:\/([^/]*)|$)/.exec(pathname)
  if (number) return number[1] || '0'
  return /\/(?:checkout\/success|thank_you)(?![\w-])/.test(pathname) ? '0' : undefined
}

/** The order that a page of the shop confirms: all that a guest gets to know of it. */
export function readOrder(page: string): Order | undefined {
  const number = readOrderNumber(page)
  return number === undefined ? undefined : new Order({ number, page })
}
