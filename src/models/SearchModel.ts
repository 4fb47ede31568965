import { makeAutoObservable, observableRef, reaction } from 'mobx'
import { isShownIn } from '@/entities/isShownIn'
import type { Product } from '@/entities/Product'
import type { ProductSearch } from '@/entities/requests'
import { Services } from '@/services/Services'
import type { AppModel } from './AppModel'
import { type ProductFilter, queryOf } from './ProductFilter'
import type { RecentModel } from './RecentModel'
import { PagedList } from './tools/PagedList'

interface Context {
  app: AppModel
  recent: RecentModel
}

/** One search screen: its text, its filter and the pages of results. `dispose` it with the screen. */
export class SearchModel {
  searchText = ''
  filter: ProductFilter = {}
  readonly list = new PagedList<Product, ProductSearch>({
    load: (query, page) => this.#search(query, page),
    isShown: isShownIn('search'),
    needsQuery: true,
  })

  #context: Context
  readonly dispose: () => void

  constructor(context: Context) {
    this.#context = context
    makeAutoObservable(this, { list: false, dispose: false, filter: observableRef }, { autoBind: true })
    this.dispose = reaction(
      () => context.app.langCode,
      () => void this.#open(),
    )
  }

  /** What was searched last, on any search screen. */
  get keywords(): readonly string[] {
    return this.#context.recent.keywords
  }

  /**
   * Searches for a text. The same one again joins the running search, so that Enter doesn't disturb the live search,
   * or tries a failed one again. More results come with `list.loadMore`.
   */
  loadProduct({ name }: { name: string }): Promise<void> {
    if (name !== this.searchText) {
      this.searchText = name
      return this.#open()
    }
    const isOpen = this.list.isLoading || this.list.error !== undefined
    return isOpen ? this.list.loadMore() : Promise.resolve()
  }

  searchByFilter(filter: ProductFilter, name: string): Promise<void> {
    this.filter = filter
    this.searchText = name
    return this.#open()
  }

  clearKeywords(): void {
    this.#context.recent.clearKeywords()
  }

  #open(): Promise<void> {
    const name = this.searchText
    if (!name.trim()) {
      this.list.clear()
      return Promise.resolve()
    }
    const { app } = this.#context
    return this.list.open({ ...queryOf(this.filter), name, lang: app.langCode })
  }

  async #search(query: ProductSearch, page: number): Promise<Product[]> {
    const products = await Services.searchProducts({ ...query, page })
    if (page === 1 && products.length > 0) this.#context.recent.addKeyword(query.name)
    return products
  }
}
