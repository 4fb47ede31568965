import type { Product } from '@/entities/Product'
import type { RecentModel } from '@/models/RecentModel'
import { VendeloNavigate } from '@/routes'

/**
 * Opens the page of a product. The page shows `product` until it has the shop's answer. `picture` is the name of the
 * `SharedPicture` that moves to the new page.
 */
export function openProduct(product: Product, recent: RecentModel, picture?: string): void {
  recent.addRecentProduct(product)
  void VendeloNavigate.pushNamed('/product-detail', { id: product.id, product, picture })
}
