import { serverSettings, vendorSettings } from '@/common/config'
import { S } from '@/messages/S'
import type { User } from '@/entities/User'
import { Services } from '@/services/Services'
import { openShopPage } from '@/widgets/webPage/openShopPage'

/** Opens the vendor's dashboard on the shop's website. Resolves once the page is there. */
export async function openVendorAdmin({ cookie = '' }: User): Promise<void> {
  const page = serverSettings.type === 'wcfm' ? vendorSettings.wcfm : vendorSettings.dokan
  const url = await Services.getOwnPageUrl(page, cookie)
  void openShopPage({ url, title: S.vendorAdmin })
}
