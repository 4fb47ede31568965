import { observable, reaction } from 'mobx'
import type { FilterAttribute } from '@/entities/FilterAttribute'
import type { SubAttribute } from '@/entities/SubAttribute'
import { Services } from '@/services/Services'
import type { AppModel } from './AppModel'
import { Loaded } from './tools/Loaded'
import { loadWhenSeen } from './tools/loadWhenSeen'
import { uniqueById } from './tools/uniqueById'

/** The attributes that the filters offer, and the terms of those that somebody has looked at. */
export class FilterAttributeModel {
  readonly loaded = new Loaded<FilterAttribute[]>()
  #app: AppModel
  #terms = observable.map<string, Loaded<SubAttribute[]>>({}, { deep: false })

  constructor(app: AppModel) {
    this.#app = app
    reaction(
      () => app.langCode,
      () => this.#terms.forEach((terms) => void terms.reload()),
    )
    loadWhenSeen(this.loaded, () => this.getFilterAttributes())
  }

  get lstProductAttribute(): readonly FilterAttribute[] | undefined {
    return this.loaded.value
  }

  getFilterAttributes(): Promise<void> {
    return this.loaded.load(async () => uniqueById(await Services.getFilterAttributes()))
  }

  /** The terms of an attribute; `undefined` until `getAttr` has loaded them. */
  termsOf(id: string): readonly SubAttribute[] | undefined {
    return this.#terms.get(id)?.value
  }

  /** Loads the terms of an attribute, unless they are there. */
  async getAttr({ id }: { id: string }): Promise<void> {
    const terms = this.#terms.get(id) ?? new Loaded<SubAttribute[]>()
    this.#terms.set(id, terms)
    if (terms.value || terms.isLoading) return
    await terms.load(async () =>
      uniqueById(await Services.getSubAttributes({ id, lang: this.#app.langCode })),
    )
  }
}
