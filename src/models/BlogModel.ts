import type { Blog } from '@/entities/Blog'
import { Services } from '@/services/Services'
import { PagedList } from './tools/PagedList'

const MAX_PAGES = 8

/** The posts of the shop's blog, the newest first. */
export class BlogModel {
  readonly list = new PagedList<Blog>({ load: (_, page, isFresh) => Services.getBlogs({ page, isFresh }) })

  /** The next page; the first one at the start. */
  getBlogs(): Promise<void> {
    return this.list.loadMore()
  }

  /** Loads the pages up to the one with this post. Far back it may stay away: nobody waits for a whole archive. */
  async loadUpTo(id: string): Promise<void> {
    const { list } = this
    const isMissing = () => !list.items.some((post) => post.id === id)
    while (isMissing() && !list.isEnded && list.page < MAX_PAGES) {
      await list.loadMore()
      if (list.error !== undefined) return
    }
  }
}
