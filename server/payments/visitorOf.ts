import { getConnInfo } from '@hono/node-server/conninfo'
import type { Context } from 'hono'
import { BlockList, isIP } from 'node:net'

/** The networks that an owner's computers are in. No shopper comes from there. */
const own = new BlockList()
own.addSubnet('127.0.0.0', 8)
own.addSubnet('10.0.0.0', 8)
own.addSubnet('172.16.0.0', 12)
own.addSubnet('192.168.0.0', 16)
own.addSubnet('100.64.0.0', 10)
own.addAddress('::1', 'ipv6')
own.addSubnet('fc00::', 7, 'ipv6')
own.addSubnet('fe80::', 10, 'ipv6')

const isOwn = (address: string) => own.check(address, isIP(address) === 6 ? 'ipv6' : 'ipv4')

/**
 * The connection that a request came by; nothing where the web server before this one doesn't tell. Anybody can send the
 * header with addresses that are made up, but each server on the way writes behind them who has asked it.
 */
export function visitorOf(c: Context): string | undefined {
  const header = c.req.header('X-Forwarded-For') ?? ''
  const addresses = [...header.split(','), getConnInfo(c).remote.address ?? ''].map(withoutPort)
  const address = addresses.findLast((one) => !isOwn(one)) ?? ''
  return isIP(address) ? networkOf(address) : undefined
}

/** Some servers add the port, which is another one each time. Long addresses (IPv6) then stand in brackets. */
const withoutPort = (address: string) => address.trim().replace(/^\[(.*)\](?::\d+)?$|^([\d.]+):\d+$/, '$1$2')

/** One connection has billions of the long addresses: all that begin with the same 14 of 32 digits. */
function networkOf(address: string): string {
  if (address.includes('.')) return address
  const zeros = ':'.repeat(10 - address.split(':').length)
  const parts = address.replace('::', zeros).split(':')
  return parts
    .map((part) => part.padStart(4, '0'))
    .join('')
    .slice(0, 14)
}
