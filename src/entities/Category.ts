import { plainText } from '@/common/tools/decodeText'
import { number, record, text } from '@/common/tools/read'
import { readShopPicture } from './readShopPicture'

export class Category {
  readonly id: string = ''
  readonly name: string = ''
  readonly slug?: string
  /** Absent when the category has no picture of its own. */
  readonly image?: string
  /** Id of the parent category, '0' for one at the top. */
  readonly parent?: string
  /** How many products it holds. */
  readonly count?: number

  constructor(fields: Partial<Category> = {}) {
    Object.assign(this, fields)
  }

  /** The shop's catch-all category, "uncategorized", isn't shown: it reads as a category without an id. */
  static fromJson(json: unknown): Category {
    const from = record(json)
    // An owner who has given it a name means to show it.
    if (from.slug === 'uncategorized' && /^(uncategori[sz]ed)?$/i.test(text(from.name) ?? ''))
      return new Category()
    return new Category({
      id: text(from.id) ?? '',
      name: plainText(text(from.name) ?? ''),
      slug: text(from.slug),
      image: readShopPicture(from.image),
      parent: text(from.parent),
      count: number(from.count),
    })
  }
}
