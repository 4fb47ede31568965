import { computed } from 'mobx'
import { localStorageKeys } from '@/common/config'
import type { Product } from '@/entities/Product'
import { StoredProducts } from './StoredProducts'

/** The products that the shopper marked with a heart, the oldest first. */
export class WishListModel {
  #list = new StoredProducts(localStorageKeys.wishlist)

  get products(): readonly Product[] {
    return this.#list.items
  }

  renewOld(lang: string): Promise<void> {
    return this.#list.renewOld(lang)
  }

  /** Of all the hearts on a page, only those of the changed product are drawn again. */
  has({ id }: { id: string }): boolean {
    return computed(() => this.#list.keys.has(id)).get()
  }

  addToWishlist(product: Product): void {
    this.#list.addLast(product)
  }

  /** Its heart may have been tapped before the shop had told more than its number. */
  renew(product: Product): void {
    if (this.has(product)) this.#list.update([product])
  }

  /** Returns a function that puts it back in its place. */
  removeToWishlist(product: Product): () => void {
    const next = this.products[this.products.findIndex(({ id }) => id === product.id) + 1]
    this.#list.remove(product)
    return () => this.#list.addLast(product, next)
  }
}
