import { localStorageKeys } from '@/common/config'
import { preferences } from '@/common/storage'
import { text } from '@/common/tools/read'
import type { Product } from '@/entities/Product'
import { StoredProducts } from './StoredProducts'
import { StoredList } from './tools/StoredList'

const MOST_PRODUCTS = 20

/** What the shopper looked at and searched for last, the newest first. */
export class RecentModel {
  #products = new StoredProducts('recent')
  #keywords = new StoredList(preferences, localStorageKeys.recentSearches, (json) => text(json) ?? '')

  get products(): readonly Product[] {
    return this.#products.items
  }

  renewOld(lang: string): Promise<void> {
    return this.#products.renewOld(lang)
  }

  get keywords(): readonly string[] {
    return this.#keywords.items
  }

  addRecentProduct(product: Product): void {
    this.#products.addFirst(product, MOST_PRODUCTS)
  }

  addKeyword(keyword: string): void {
    this.#keywords.addFirst(keyword)
  }

  clearKeywords(): void {
    this.#keywords.clear()
  }
}
