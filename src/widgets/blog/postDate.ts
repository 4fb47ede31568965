import { formatDateString } from '@/common/tools/relativeTime'
import { kurdishTimes, timeLocales } from '@/common/tools/timeLocales'
import { Blog } from '@/entities/Blog'
import type { BlogNews } from '@/entities/BlogNews'

/** The day of a post, or how long ago a piece of news was written; empty when the blog doesn't say it. */
export function postDate(post: Blog | BlogNews): string {
  return post instanceof Blog ? writtenDay(post.date) : formatDateString(post.date)
}

/** "March 5, 2026", in the current language. */
function writtenDay(date: Date | undefined): string {
  if (!date) return ''
  const month = kurdishTimes()?.months[date.getMonth()]
  if (month) return `${date.getDate()}ی ${month}ی ${date.getFullYear()}`
  return date.toLocaleDateString(timeLocales(), { dateStyle: 'long' })
}
