import { Services } from '@/services/Services'
import type { Blog } from '@/entities/Blog'
import { PagedList } from './tools/PagedList'

/** The posts of the shop's blog, the newest first. */
export class BlogModel {
  readonly list = new PagedList<Blog>({ load: (_, page) => Services.getBlogs({ page }) })

  /** The next page; the first one at the start. */
  getBlogs(): Promise<void> {
    return this.list.loadMore()
  }
}
