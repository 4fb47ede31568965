import { Services } from '@/services/Services'
import type { FilterTag } from '@/entities/FilterTag'
import { Loaded } from './tools/Loaded'
import { uniqueById } from './tools/uniqueById'

/** The tags that the search filter offers. */
export class FilterTagModel {
  readonly loaded = new Loaded<FilterTag[]>()

  get lstProductTag(): readonly FilterTag[] | undefined {
    return this.loaded.value
  }

  getFilterTags(): Promise<void> {
    return this.loaded.load(async () => uniqueById(await Services.getFilterTags()))
  }
}
