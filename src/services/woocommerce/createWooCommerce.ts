import type { Product } from '@/entities/Product'
import type { Review } from '@/entities/Review'
import type { Store } from '@/entities/Store'
import { accountServices } from './accountServices'
import { categoryCache } from './categoryCache'
import { categoryServices } from './categoryServices'
import { checkoutServices } from './checkoutServices'
import { countryServices } from './countryServices'
import { homeServices } from './homeServices'
import { Offers } from './Offers'
import { orderServices } from './orderServices'
import { productReader, type ReadStore } from './productReader'
import { productServices } from './productServices'
import { vendorServices } from './vendorServices'
import type { WooCommerceAPI } from './WooCommerceAPI'

interface Marketplace {
  /** The role of those who sell. */
  readonly vendorRole: string
  readonly readStore: ReadStore
}

/** The backend of a WooCommerce shop. A marketplace adds its stores. */
export function createWooCommerce(api: WooCommerceAPI, marketplace?: Marketplace) {
  const reader = productReader(marketplace?.readStore)
  const offers = new Offers(api)
  const cache = categoryCache(api, reader)
  return {
    ...categoryServices(api),
    ...productServices(api, reader, offers, cache),
    ...homeServices(api, reader, offers, cache),
    ...accountServices(api, marketplace?.vendorRole),
    ...checkoutServices(api),
    ...orderServices(api),
    ...countryServices(api),
    ...vendorServices(api, reader),
    ...noStores,
  }
}

const noStores = {
  getFeaturedStores: async (): Promise<Store[]> => [],
  searchStores: async (): Promise<Store[]> => [],
  getStoreInfo: async (): Promise<Store | undefined> => undefined,
  getProductsByStore: async (): Promise<Product[]> => [],
  getReviewsStore: async (): Promise<Review[]> => [],
  getNearbyStores: async (): Promise<Store[]> => [],
}
