import { Services } from '@/services/Services'
import type { FilterTag } from '@/entities/FilterTag'
import { Loaded } from './tools/Loaded'
import { uniqueById } from './tools/uniqueById'

/** The tags that the search filter offers. */
export class FilterTagModel extends Loaded<FilterTag[]> {
  get lstProductTag(): readonly FilterTag[] | undefined {
    return this.value
  }

  getFilterTags(): Promise<void> {
    return this.load(async () => uniqueById(await Services.getFilterTags()))
  }
}
