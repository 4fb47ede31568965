import { advancedSettings } from '@/common/config'
import { isRecord, record, text } from '@/common/tools/read'
import type { Prediction } from '@/entities/Prediction'
import { Review } from '@/entities/Review'
import { Store } from '@/entities/Store'
import { createWooCommerce } from '@/services/woocommerce/createWooCommerce'
import { productReader } from '@/services/woocommerce/productReader'
import { PAGE_SIZE, readPages } from '@/services/woocommerce/readPages'
import type { WooCommerceAPI } from '@/services/woocommerce/WooCommerceAPI'

const storesRoute = 'plumo/wcfm-stores'

/** The backend of a WooCommerce shop that is a WCFM marketplace. */
export function createWCFM(api: WooCommerceAPI) {
  const readStore = Store.fromWCFMJson
  const { readProduct } = productReader(readStore)
  const readStores = (rows: readonly unknown[]) =>
    rows
      .filter((row) => record(row).disable_vendor !== true)
      .map(readStore)
      .filter(({ id }) => id)

  return {
    ...createWooCommerce(api, { vendorRole: 'wcfm_vendor', readStore }),

    /** WCFM marks no store as featured: all of them are. */
    async getFeaturedStores() {
      return readStores(await readPages((page) => api.getList(storesRoute, page)))
    },

    async searchStores({ keyword, page = 1, size }: { keyword?: string; page?: number; size?: number }) {
      return readStores(await api.getList(storesRoute, { search: keyword, page, per_page: size }))
    },

    async getStoreInfo(id: string) {
      const store = record(await api.getAsync(`${storesRoute}/${encodeURIComponent(id)}`))
      return isRecord(store.settings) ? readStore(store) : undefined
    },

    async getProductsByStore({ storeId, page = 1 }: { storeId: string; page?: number }) {
      const route = 'api/plumo_multi_vendor/products/owner'
      const body = { id: storeId, page }
      const rows = await api.askRouteForList(route, { method: 'POST', isReading: true, body })
      return rows.filter((row) => /^publish(ed)?$/.test(String(record(row).status))).map(readProduct)
    },

    /** The reviews of all stores come in one list. */
    async getReviewsStore({ storeId }: { storeId: string }) {
      const rows = await api.askRouteForList('wcfmmp/v1/reviews', { query: { per_page: PAGE_SIZE } })
      return rows.filter((row) => text(record(row).vendor_id) === storeId).map(Review.fromWCFMJson)
    },

    async getNearbyStores({ lat, lng }: Prediction) {
      const stores = readStores(
        await api.getList(storesRoute, {
          page: 1,
          per_page: 100,
          wcfmmp_radius_lat: lat,
          wcfmmp_radius_lng: lng,
          wcfmmp_radius_range: advancedSettings.QueryRadiusDistance,
        }),
      )
      return stores.filter((store) => store.lat !== undefined)
    },
  }
}
