import { serverSettings, vendorSettings } from '@/common/config'
import { joinAddress, withQuery } from '@/common/http/address'
import { encodeBase64 } from '@/common/tools/text'
import { S } from '@/messages/S'
import type { User } from '@/entities/User'
import { openShopPage } from '@/widgets/payment/openShopPage'

/** Opens the page of the marketplace where a vendor runs the store, signed in by the same cookie as in the app. */
export function openVendorAdmin({ cookie = '' }: User): Promise<void> {
  const page = serverSettings.type === 'wcfm' ? vendorSettings.wcfm : vendorSettings.dokan
  const url = withQuery(joinAddress(serverSettings.url, page), { cookie: encodeBase64(cookie) })
  return openShopPage({ url, title: S.vendorAdmin })
}
