import { serverSettings } from '@/common/config'
import { parseUrl } from '@/common/tools/parseUrl'

/** Whether a page lies on the shop's own website. */
export function isOfShop(address: string): boolean {
  return parseUrl(address)?.host === new URL(serverSettings.url).host
}
