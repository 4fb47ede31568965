import { advancedSettings } from '@/common/config'
import { isMissingRoute } from '@/common/http/ShopError'
import { distanceBetween } from '@/common/tools/distance'
import { record } from '@/common/tools/read'
import type { Prediction } from '@/entities/Prediction'
import { Review } from '@/entities/Review'
import { Store } from '@/entities/Store'
import { createWooCommerce } from '@/services/woocommerce/createWooCommerce'
import { productReader } from '@/services/woocommerce/productReader'
import { PAGE_SIZE, readPages } from '@/services/woocommerce/readPages'
import type { WooCommerceAPI } from '@/services/woocommerce/WooCommerceAPI'

/** The backend of a WooCommerce shop that is a Dokan marketplace. */
export function createDokan(api: WooCommerceAPI) {
  const readStore = Store.fromDokanJson
  const { readProduct } = productReader(readStore)
  const readStores = (rows: readonly unknown[]) => rows.map(readStore).filter(({ id }) => id)
  const askAllStores = () => readPages((query) => api.askRouteForList('dokan/v1/stores', { query }))
  const storeRoute = (id: string) => `dokan/v1/stores/${encodeURIComponent(id)}`

  return {
    ...createWooCommerce(api, { vendorRole: 'seller', readStore }),

    async getFeaturedStores() {
      return readStores((await askAllStores()).filter((row) => record(row).featured === true))
    },

    async searchStores({ keyword, page = 1, size }: { keyword?: string; page?: number; size?: number }) {
      const query = { search: keyword, page, per_page: size }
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
      const query = { per_page: PAGE_SIZE }
      const reviews = await api.askRouteForList(`${storeRoute(storeId)}/reviews`, { query })
      return reviews.map(Review.fromDokanJson)
    },

    async getNearbyStores({ lat, lng }: Prediction) {
      const distance = advancedSettings.QueryRadiusDistance
      const query = { distance, latitude: lat, longitude: lng }
      try {
        const stores = readStores(await api.getList('plumo/get-nearby-stores', query))
        return stores.filter((store) => store.lat !== undefined)
      } catch (error) {
        if (!isMissingRoute(error)) throw error
        // Dokan itself tells where its stores are, but can't choose by that.
        const place = { lat: Number(lat), lng: Number(lng) }
        const isNear = (store: Store) =>
          store.lat !== undefined &&
          store.lng !== undefined &&
          distanceBetween(place, { lat: store.lat, lng: store.lng }) <= distance
        return readStores(await askAllStores()).filter(isNear)
      }
    },
  }
}
