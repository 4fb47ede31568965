import { isRefusal } from '@/common/http/ShopError'
import { isShownIn } from '@/entities/isShownIn'
import type { Product } from '@/entities/Product'
import type { Review } from '@/entities/Review'
import type { Store } from '@/entities/Store'
import { Services } from '@/services/Services'
import { Loaded } from '@/models/tools/Loaded'
import { PagedList } from '@/models/tools/PagedList'

/** What the page of a store asks the shop. It keeps what has come while another tab of the page shows. */
export class StoreVisit {
  /** `null` when there is no such store. */
  readonly detail = new Loaded<Store | null>()
  readonly products: PagedList<Product>
  readonly reviews = new Loaded<Review[]>()

  #storeId: string

  constructor(storeId: string) {
    this.#storeId = storeId
    this.products = new PagedList<Product>({
      load: (_, page) => Services.getProductsByStore({ storeId, page }),
      isShown: isShownIn('catalog'),
    })
  }

  loadDetail = (): Promise<void> =>
    this.detail.load(async () => {
      try {
        return (await Services.getStoreInfo(this.#storeId)) ?? null
      } catch (error) {
        if (isRefusal(error)) return null
        throw error
      }
    })

  loadReviews = (): Promise<void> =>
    this.reviews.load(() => Services.getReviewsStore({ storeId: this.#storeId }))

  refresh = (): Promise<unknown> =>
    Promise.all([this.loadDetail(), this.products.refresh(), this.reviews.value && this.loadReviews()])
}
