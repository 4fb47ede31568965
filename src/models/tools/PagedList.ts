import { actionBound, computed, makeObservable, observable, observableRef } from 'mobx'
import { Requests } from './Requests'
import { uniqueById } from './uniqueById'

interface PagedListOptions<Item, Query> {
  /** Asks for one page; the first is 1. With `isFresh` an answer that was kept won't do. */
  load: (query: Query, page: number, isFresh: boolean) => Promise<Item[]>
  /** Whether the list ends with this page. Left out, only an empty page ends it. */
  isLast?: (page: Item[]) => boolean
  /** Items for which this is false are left out. They still count for `isLast`. */
  isShown?: (item: Item) => boolean
  /** Nothing is loaded before `open` has given a query. */
  needsQuery?: boolean
}

/**
 * A list that the shop sends page by page.
 *
 * `open` starts it for a query, `loadMore` adds the next page or tries again, `refresh` begins again with the same
 * query. The page number rises only when a page has arrived, so a failed one is never skipped.
 */
export class PagedList<Item extends { id: string }, Query = void> extends Requests {
  items: readonly Item[] = []
  /** The last page that arrived; 0 before the first. */
  page = 0
  isEnded = false

  #options: PagedListOptions<Item, Query>
  #query: Query | undefined
  #lastIds = ''
  #asked = 1
  #running: Promise<void> = Promise.resolve()

  constructor(options: PagedListOptions<Item, Query>) {
    super()
    this.#options = options
    makeObservable(this, {
      items: observableRef,
      page: observable,
      isEnded: observable,
      isEmpty: computed,
      open: actionBound,
      loadMore: actionBound,
      refresh: actionBound,
      replace: actionBound,
      clear: actionBound,
    })
  }

  /** The shop has answered, and there is nothing to show. False while the list is loading, and after a failure. */
  get isEmpty(): boolean {
    return this.items.length === 0 && this.isEnded && !this.isLoading && this.error === undefined
  }

  /** Starts the list for a query. `items` are shown until the first page arrives. */
  open(query: Query, items: readonly Item[] = []): Promise<void> {
    this.clear()
    this.#query = query
    this.items = items
    return this.#request(1)
  }

  /** Loads the next page, or tries a failed one again. While a page is loading, nothing more is sent. */
  loadMore(): Promise<void> {
    if (this.isLoading) return this.#running
    if (this.error !== undefined) return this.#request(this.#asked)
    return this.isEnded ? Promise.resolve() : this.#request(this.page + 1)
  }

  /** Loads the first page again. The old items stay until it arrives. */
  refresh(): Promise<void> {
    return this.#request(1, true)
  }

  /** Shows an item as it is by now, if it is in the list. */
  replace(item: Item): void {
    this.items = this.items.map((other) => (other.id === item.id ? item : other))
  }

  /** Removes all items and ignores the answer of a running request. */
  clear(): void {
    this.forgetRequest()
    this.#query = undefined
    this.items = []
    this.page = 0
    this.isEnded = false
  }

  #request(page: number, isFresh = false): Promise<void> {
    if (this.#options.needsQuery && this.#query === undefined) return Promise.resolve()
    this.#asked = page
    this.isEnded = false
    this.#running = this.request(
      () => this.#options.load(this.#query as Query, page, isFresh),
      (items) => this.#take(page, items),
    )
    return this.#running
  }

  #take(page: number, arrived: Item[]): void {
    const before = page === 1 ? [] : this.items
    // The shop's pages move when something is added to it, so an item can arrive twice.
    this.items = uniqueById([...before, ...arrived.filter(this.#options.isShown ?? (() => true))])
    // Where the shop sends the whole list at once, the next page is the same again.
    const ids = arrived.map(({ id }) => id).join()
    const isRepeated = page > 1 && ids === this.#lastIds
    this.#lastIds = ids
    this.page = page
    this.isEnded = arrived.length === 0 || isRepeated || (this.#options.isLast?.(arrived) ?? false)
  }
}
