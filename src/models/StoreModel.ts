import { makeAutoObservable } from 'mobx'
import type { Store } from '@/entities/Store'
import { Services } from '@/services/Services'
import { Loaded } from './tools/Loaded'
import { PagedList } from './tools/PagedList'
import { TypingPause } from './tools/TypingPause'

/** The stores of the marketplace: those that the shopper searches, and the featured ones. */
export class StoreModel {
  /** What stands in the search field of the stores. */
  searchName = ''
  readonly list = new PagedList<Store, string>({
    load: (keyword, page) => Services.searchStores({ keyword, page }),
  })
  readonly featured = new Loaded<Store[]>()

  #pause = new TypingPause()

  constructor() {
    makeAutoObservable(this, { list: false, featured: false }, { autoBind: true })
  }

  /** Searches for a name once the shopper pauses. An emptied field shows all stores at once. */
  typeName(name: string): void {
    const isSame = name.trim() === this.searchName.trim()
    this.searchName = name
    if (isSame) return
    if (name.trim()) this.#pause.wait(this.search)
    else this.search()
  }

  search(): void {
    this.#pause.end()
    void this.list.open(this.searchName.trim())
  }

  /** Asks the shop for the featured stores, unless it has named some already. */
  getFeaturedStores(): Promise<void> {
    const { value, isLoading } = this.featured
    return value?.length || isLoading
      ? Promise.resolve()
      : this.featured.load(() => Services.getFeaturedStores())
  }
}
