import { makeAutoObservable, observableRef } from 'mobx'
import { Services } from '@/services/Services'
import type { FilterAttribute } from '@/entities/FilterAttribute'
import type { SubAttribute } from '@/entities/SubAttribute'
import { Loaded } from './tools/Loaded'
import { uniqueById } from './tools/uniqueById'

/** The attributes that the filters offer, the terms of the one looked at, and which of these are ticked. */
export class FilterAttributeModel {
  lstCurrentSelectedTerms: readonly boolean[] = []

  #attributes = new Loaded<FilterAttribute[]>()
  #terms = new Loaded<SubAttribute[]>()

  constructor() {
    makeAutoObservable(this, { lstCurrentSelectedTerms: observableRef }, { autoBind: true })
  }

  get lstProductAttribute(): readonly FilterAttribute[] | undefined {
    return this.#attributes.value
  }

  get lstCurrentAttr(): readonly SubAttribute[] {
    return this.#terms.value ?? []
  }

  get isLoading(): boolean {
    return this.#attributes.isLoading || this.#terms.isLoading
  }

  get message(): string | undefined {
    return this.#attributes.message ?? this.#terms.message
  }

  /** The ticked terms as the shop's filter takes them; `undefined` when none is. */
  get attributeTerm(): string | undefined {
    const ticked = this.lstCurrentAttr.filter((_, index) => this.lstCurrentSelectedTerms[index])
    return ticked.map(({ id }) => id).join(',') || undefined
  }

  /** Also loads the terms of the first attribute. */
  async getFilterAttributes(): Promise<void> {
    await this.#attributes.load(() => Services.getFilterAttributes())
    const first = this.lstProductAttribute?.[0]
    if (first?.id) await this.getAttr({ id: first.id })
  }

  /** Shows the terms of another attribute, none ticked. */
  getAttr({ id }: { id: string }): Promise<void> {
    this.#terms.clear()
    this.lstCurrentSelectedTerms = []
    return this.#terms.load(async () => uniqueById(await Services.getSubAttributes({ id })))
  }

  updateAttributeSelectedItem(index: number, isSelected: boolean): void {
    this.lstCurrentSelectedTerms = this.lstCurrentAttr.map((_, position) =>
      position === index ? isSelected : (this.lstCurrentSelectedTerms[position] ?? false),
    )
  }
}
