import { localStorageKeys } from '@/common/config'
import { openStorage, preferences } from '@/common/storage'
import { text } from '@/common/tools/read'
import { Product } from '@/entities/Product'
import { StoredList } from './tools/StoredList'

const MOST_PRODUCTS = 20

/** What the shopper looked at and searched for last, the newest first. */
export class RecentModel {
  #products = new StoredList(openStorage('vendelo'), 'recent', Product.fromLocalJson)
  #keywords = new StoredList(preferences, localStorageKeys.recentSearches, (json) => text(json) ?? '')

  get products(): readonly Product[] {
    return this.#products.items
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
