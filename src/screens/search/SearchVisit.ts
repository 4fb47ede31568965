import { makeAutoObservable } from 'mobx'
import type { Models } from '@/models/Models'
import { argumentsOf, filterOf, type ProductFilter } from '@/models/ProductFilter'
import { SearchModel } from '@/models/SearchModel'
import { TypingPause } from '@/models/tools/TypingPause'
import type { SearchArguments } from '@/routes'

/** What stands in the search field, and what shows below it. Close it with its screen. */
export class SearchVisit {
  text = ''
  readonly search: SearchModel

  #models: Models
  #pause = new TypingPause()
  private isSubmitted = true

  constructor(models: Models, { text = '', ...filter }: SearchArguments = {}) {
    this.#models = models
    this.search = new SearchModel(models)
    makeAutoObservable(this, { search: false }, { autoBind: true })
    this.text = text
    this.filterBy(filterOf(filter))
  }

  /** The shop's suggestions that fit what is typed so far; all of them before that. */
  get suggestions(): readonly string[] {
    const typed = this.text.trim().toLowerCase()
    const all = this.#models.app.layout.appConfig?.searchSuggestion ?? []
    return all.filter((suggestion) => suggestion.toLowerCase().includes(typed))
  }

  get shows(): 'start' | 'suggestions' | 'results' {
    if (!this.text.trim()) return 'start'
    return this.isSubmitted || this.suggestions.length === 0 ? 'results' : 'suggestions'
  }

  /** Opens the same search again. */
  get address(): SearchArguments {
    const { searchText, filter } = this.search
    return { ...(this.shows === 'results' && { text: searchText }), ...argumentsOf(filter) }
  }

  type(text: string) {
    this.text = text
    this.isSubmitted = false
    if (text.trim()) this.#pause.wait(this.#searchLive)
    else this.#pause.end()
  }

  submit(text: string) {
    this.#pause.end()
    this.text = text
    if (!text.trim()) return
    this.isSubmitted = true
    void this.search.loadProduct({ name: text.trim() })
  }

  /** Without results to choose from, the filter waits for what is typed next. */
  filterBy(filter: ProductFilter) {
    void this.search.searchByFilter(filter, this.shows === 'results' ? this.text.trim() : '')
  }

  close() {
    this.#pause.end()
    this.search.dispose()
  }

  /** While suggestions show, the shopper is about to choose one. */
  #searchLive = () => {
    if (this.shows === 'results') void this.search.loadProduct({ name: this.text.trim() })
  }
}
