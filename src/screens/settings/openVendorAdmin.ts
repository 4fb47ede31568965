import { serverSettings, vendorSettings } from '@/common/config'
import { joinAddress, withQuery } from '@/common/http/address'
import { encodeBase64 } from '@/common/tools/text'
import { S } from '@/messages/S'
import type { User } from '@/entities/User'
import { openShopPage } from '@/widgets/payment/openShopPage'

/** Opens the vendor's dashboard on the shop's website, signed in with the app's login cookie. */
export function openVendorAdmin({ cookie = '' }: User): Promise<void> {
  const page = serverSettings.type === 'wcfm' ? vendorSettings.wcfm : vendorSettings.dokan
  const url = withQuery(joinAddress(serverSettings.url, page), { cookie: encodeBase64(cookie) })
  return openShopPage({ url, title: S.vendorAdmin })
}
