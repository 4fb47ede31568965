import { decodeText } from '@/common/tools/decodeText'
import { date, filledText, list, record, text } from '@/common/tools/read'
import { readPost } from './readPost'

/** A post of the blog's own lists and of the article screen. */
export class Blog {
  readonly id: string = ''
  readonly title: string = ''
  readonly excerpt: string = ''
  /** HTML */
  readonly content: string = ''
  readonly date?: Date | undefined
  readonly author: string = ''
  readonly imageFeature?: string

  constructor(fields: Partial<Blog> = {}) {
    Object.assign(this, fields)
  }

  /** A post of WordPress; directory sites name author and picture in their own way. */
  static fromJson(json: unknown): Blog {
    const from = record(json)
    const post = readPost(from)
    return new Blog({
      ...post,
      date: date(from.date),
      author: decodeText(
        text(record(list(record(from._embedded).author)[0]).name) ?? text(from.author_name) ?? '',
      ),
      imageFeature: post.imageFeature ?? filledText(from.image_feature),
    })
  }

  /** A post of a Strapi server, whose pictures are named below the server's own address. */
  static fromStrapiJson(json: unknown, serverUrl: string): Blog {
    const from = record(json)
    const picture = filledText(record(list(from.image_feature)[0]).url)
    return new Blog({
      id: text(from.id) ?? '',
      title: text(from.title) ?? '',
      content: text(from.content) ?? '',
      date: date(from.created_at),
      author: text(record(from.users_permissions_user).displayName) ?? '',
      imageFeature: picture && new URL(picture, serverUrl).href,
    })
  }
}
