import type { Product } from '@/entities/Product'
import type { RecentModel } from '@/models/RecentModel'
import { VendeloNavigate } from '@/routes'

/** Opens a product's page at once, from what is known of it. `picture` names the `SharedPicture` that flies there. */
export function openProduct(product: Product, recent: RecentModel, picture?: string): void {
  recent.addRecentProduct(product)
  void VendeloNavigate.pushNamed('/product-detail', { id: product.id, product, picture })
}
