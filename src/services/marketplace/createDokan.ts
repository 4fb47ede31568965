import { advancedSettings } from '@/common/config'
import { record } from '@/common/tools/read'
import { createWooCommerce } from '@/services/woocommerce/createWooCommerce'
import { productReader } from '@/services/woocommerce/productReader'
import { readPages } from '@/services/woocommerce/readPages'
import type { WooCommerceAPI } from '@/services/woocommerce/WooCommerceAPI'
import type { Prediction } from '@/entities/Prediction'
import { Review } from '@/entities/Review'
import { Store } from '@/entities/Store'

/** The backend of a WooCommerce shop that is a Dokan marketplace. */
export function createDokan(api: WooCommerceAPI) {
  const readStore = Store.fromDokanJson
  const { readProduct } = productReader(readStore)
  const readStores = (rows: readonly unknown[]) => rows.map(readStore).filter(({ id }) => id)
  const storeRoute = (id: string) => `dokan/v1/stores/${encodeURIComponent(id)}`

  return {
    ...createWooCommerce(api, { vendorRole: 'seller', readStore }),

    async getFeaturedStores() {
      const rows = await readPages((query) => api.askRouteForList('dokan/v1/stores', { query }))
      return readStores(rows.filter((row) => record(row).featured === true))
    },

    async searchStores({ keyword, page = 1 }: { keyword?: string; page?: number }) {
      const query = { search: keyword, page }
      return readStores(await api.askRouteForList('dokan/v1/stores', { query }))
    },

    async getStoreInfo(id: string) {
      return readStore(await api.askRoute(storeRoute(id)))
    },

    async getProductsByStore({ storeId, page = 1 }: { storeId: string; page?: number }) {
      const query = { page, per_page: 10 }
      return (await api.askRouteForList(`${storeRoute(storeId)}/products`, { query })).map(readProduct)
    },

    async getReviewsStore({ storeId }: { storeId: string }) {
      return (await api.askRouteForList(`${storeRoute(storeId)}/reviews`)).map(Review.fromDokanJson)
    },

    async getNearbyStores({ lat, lng }: Prediction) {
      const query = { distance: advancedSettings.QueryRadiusDistance, latitude: lat, longitude: lng }
      const stores = readStores(await api.getList('plumo/get-nearby-stores', query))
      return stores.filter((store) => store.lat !== undefined)
    },
  }
}
