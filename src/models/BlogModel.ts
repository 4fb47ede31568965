import { reaction } from 'mobx'
import type { Blog } from '@/entities/Blog'
import { Services } from '@/services/Services'
import type { AppModel } from './AppModel'
import { PagedList } from './tools/PagedList'

const MAX_PAGES = 8

/** The posts of the shop's blog, the newest first. */
export class BlogModel {
  readonly list: PagedList<Blog>

  constructor(app: AppModel) {
    this.list = new PagedList({
      load: (_, page, isFresh) => Services.getBlogs({ page, lang: app.langCode, isFresh }),
    })
    reaction(
      () => app.langCode,
      () => void ((this.list.page > 0 || this.list.isLoading) && this.list.open()),
    )
  }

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
      // The device's copy of the first page lacks what has been published since.
      if (isMissing() && list.page === 1 && Number(id) > Number(list.items[0]?.id)) await list.refresh()
      if (list.error !== undefined) return
    }
  }
}
