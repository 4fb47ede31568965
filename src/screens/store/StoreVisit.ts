import { isShownIn } from '@/entities/isShownIn'
import type { Product } from '@/entities/Product'
import type { Review } from '@/entities/Review'
import type { Store } from '@/entities/Store'
import { Loaded } from '@/models/tools/Loaded'
import { PagedList } from '@/models/tools/PagedList'
import { Services } from '@/services/Services'

/** What the page of a store asks the shop. It keeps what has come while another tab of the page shows. */
export class StoreVisit {
  readonly detail = new Loaded<Store | 'gone'>()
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
    this.detail.load(async () => (await Services.getStoreInfo(this.#storeId)) ?? 'gone')

  loadReviews = (): Promise<void> =>
    this.reviews.load(() => Services.getReviewsStore({ storeId: this.#storeId }))

  refresh = (): Promise<unknown> =>
    Promise.all([this.loadDetail(), this.products.refresh(), this.reviews.value && this.loadReviews()])
}
