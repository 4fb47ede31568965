import type { ServerSettings } from '@/common/config'
import { printLog } from '@/common/log'
import { createDokan } from '@/services/marketplace/createDokan'
import { createWCFM } from '@/services/marketplace/createWCFM'
import { createWooCommerce } from '@/services/woocommerce/createWooCommerce'
import { WooCommerceAPI } from '@/services/woocommerce/WooCommerceAPI'
import type { BaseServices } from './BaseServices'
import { later } from './later'
import { Services } from './Services'

const blogServices = later(
  ['getBlogs', 'fetchBlogLayout', 'getBlog', 'getPageById'],
  async () => (await import('./blogServices')).blogServices,
)
const outsideServices = later(
  [
    'getAutoCompletePlaces',
    'getPlaceDetail',
    'getAddressAt',
    'getNearbyPlaces',
    'getAllTracking',
    'getHashtagPosts',
    'pushNotification',
  ],
  async () => (await import('./outsideServices')).outsideServices,
)

/** Platforms whose shops this app knows no backend for. */
const withoutBackend = new Set([
  'opencart',
  'magento',
  'shopify',
  'presta',
  'strapi',
  'listeo',
  'listpro',
  'mylisting',
  'vendorAdmin',
])

/** Puts the backend of the shop's platform in place. Runs once, before anything is asked of the shop. */
export function setAppConfig(settings: ServerSettings): void {
  printLog(`[Services] setAppConfig: --> ${settings.type} <--`)
  Services.install({ ...blogServices, ...outsideServices })
  if (!withoutBackend.has(settings.type)) Services.install(createBackend(settings))
}

type ShopServices = Omit<BaseServices, keyof typeof blogServices | keyof typeof outsideServices>

function createBackend(settings: ServerSettings): ShopServices {
  const api = new WooCommerceAPI(settings)
  if (settings.type === 'dokan') return createDokan(api)
  if (settings.type === 'wcfm') return createWCFM(api)
  return createWooCommerce(api)
}
