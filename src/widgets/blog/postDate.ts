import { longDate } from '@/common/tools/dates'
import { formatDateString } from '@/common/tools/relativeTime'
import { Blog } from '@/entities/Blog'
import type { BlogNews } from '@/entities/BlogNews'

/** The day of a post, or how long ago a piece of news was written; empty when the blog doesn't say it. */
export function postDate(post: Blog | BlogNews): string {
  if (!(post instanceof Blog)) return formatDateString(post.date)
  return post.date ? longDate(post.date) : ''
}
