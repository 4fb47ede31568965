import { ShopError } from '@/common/http/ShopError'
import { platform } from '@/common/platform'
import { VendeloNavigate } from '@/routes'
import { closeDevicePage } from './DevicePage'
import { ShopPageScreen, type ShopPage } from './ShopPageScreen'

/**
 * Shows a page of the shop's website inside the app. Answers what `readAddress` made of an address, or nothing when
 * the shopper closed the page. Rejects when there is no page at its address.
 */
export async function openShopPage<T = never>(page: ShopPage<T>): Promise<T | undefined> {
  // Gateways name the address, and a frame would run a script that stands there.
  if (!/^https?:/i.test(page.url)) throw new ShopError('broken')
  const answer = await VendeloNavigate.push<T>(() => <ShopPageScreen {...page} />, { style: 'dialog' })
  if (platform.isDevice) void closeDevicePage()
  return answer
}
