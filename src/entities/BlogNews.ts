import { record, text } from '@/common/tools/read'
import { readPost } from './readPost'
import { readShopDate } from './readShopDate'

/** A post or page as home sections and plain pages show it. */
export class BlogNews {
  /** Empty when the shop answered that there is no such post. */
  readonly id: string = ''
  readonly title: string = ''
  /** HTML */
  readonly content: string = ''
  readonly excerpt: string = ''
  readonly slug?: string
  readonly date?: Date
  readonly imageFeature?: string

  constructor(fields: Partial<BlogNews> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): BlogNews {
    const from = record(json)
    return new BlogNews({ ...readPost(from), slug: text(from.slug), date: readShopDate(from, 'date') })
  }
}
