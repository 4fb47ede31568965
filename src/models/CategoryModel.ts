import { computed, makeObservable, reaction, when } from 'mobx'
import type { Category } from '@/entities/Category'
import { Services } from '@/services/Services'
import type { AppModel } from './AppModel'
import { Loaded } from './tools/Loaded'
import { loadWhenSeen } from './tools/loadWhenSeen'
import { uniqueById } from './tools/uniqueById'

/** The shop's categories, in the language of the app and the order of its layout configuration. */
export class CategoryModel {
  readonly loaded = new Loaded<Category[]>()
  #app: AppModel

  constructor(app: AppModel) {
    this.#app = app
    makeObservable(this, { categoryList: computed, categories: computed })
    reaction(() => app.langCode, this.loaded.reload)
    loadWhenSeen(this.loaded, () => this.getCategories())
  }

  /** Absent until the shop has answered. */
  get categoryList(): readonly Category[] | undefined {
    const { value } = this.loaded
    return (
      value &&
      sortCategoryList(uniqueById(value), this.#app.layout.categories, this.#app.layout.categoryLayout)
    )
  }

  /** All categories by id, also those that the layout doesn't list. */
  get categories(): ReadonlyMap<string, Category> {
    return new Map(this.loaded.value?.map((category) => [category.id, category]))
  }

  getCategories(): Promise<void> {
    return this.loaded.load(() => Services.getCategories({ lang: this.#app.langCode }))
  }

  /** For what can't go on without them: waits until they are there. Without an answer of the shop there are none. */
  async awaitList(): Promise<readonly Category[]> {
    const { loaded } = this
    if (loaded.error !== undefined) void loaded.reload()
    await when(() => loaded.value !== undefined || loaded.error !== undefined)
    return this.categoryList ?? []
  }

  /** What the shop has changed since the start. */
  refresh = (): Promise<void> =>
    this.loaded.load(() => Services.getCategories({ lang: this.#app.langCode, isFresh: true }))
}

const layoutsOfListedOnly = new Set(['column', 'grid', 'subCategories'])

/**
 * The listed categories in the order of the list; other top-level ones are hidden. Layouts that show
 * sub-categories below their parents get all of these after them. A list that names none of them hides nothing.
 */
export function sortCategoryList(
  all: readonly Category[],
  sortingList?: readonly string[],
  categoryLayout = '',
): readonly Category[] {
  if (!sortingList) return all
  const sorted = uniqueById(sortingList.flatMap((id) => all.find((category) => category.id === id) ?? []))
  if (sorted.length === 0) return all
  const isTopLevel = (category: Category) => category.parent === '0'
  if (layoutsOfListedOnly.has(categoryLayout) || !sorted.every(isTopLevel)) return sorted
  return [...sorted, ...all.filter((category) => !isTopLevel(category))]
}
