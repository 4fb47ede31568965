/*
 * Turns the written drafts of both blog categories into finished posts, in one list sorted by
 * date. A draft holds what somebody writes; its id, slug, date and category are worked out here
 * from its title and its place in its list. The sorting comes last, so it has no influence on ids
 * or dates.
 */
import { inDays } from '../days.ts'
import { uploads } from '../pictures/paths.ts'
import { slugOf } from '../slugOf.ts'
import type { Post } from '../types.ts'
import { typeset } from '../typeset.ts'
import { knowHow } from './knowHow.ts'
import { stories } from './stories.ts'

/** A post as one writes it; the newest stands first. */
export interface PostDraft {
  /**
   * May hold HTML entities. They stay in the title, but are cut out before the slug is made.
   */
  title: string
  /**
   * Goes without a paragraph of its own, because `post` puts one round it.
   */
  excerpt: string
  /**
   * HTML that brings its own paragraphs, headings and lists.
   */
  content: string
  /**
   * An id from `authors.ts`. One of the stories leaves it out, and its post then has an undefined
   * author.
   */
  author?: number
  /**
   * Ids from `blogTags`. The field is required, so a post without tags has an empty list.
   */
  tags: number[]
  /**
   * The bare name, such as `tea`: `post` adds the folder and the ending.
   */
  picture?: string
}

/**
 * `index` is the place in the draft's own list and sets the date: each step goes 11 days further
 * back, and know-how another 5. Stories thus pass -2, -13 and -24 to `inDays`, know-how -7, -18
 * and -29, so that the two kinds alternate once they are sorted.
 */
function post(draft: PostDraft, index: number, category: number, id: number): Post {
  const { title, excerpt, content, author, tags, picture } = draft
  // Entities are removed from the title before `slugOf` sees it, since their letters would
  // otherwise count as part of the name, such as the `amp` of an ampersand. The title itself
  // passes unchanged, while excerpt and content go through `typeset`. Without a picture the `&&`
  // keeps the field undefined, where the template alone would name a file called `undefined.svg`.
  return {
    id,
    slug: slugOf(title.replaceAll(/&[^;]+;/g, '')),
    title,
    excerpt: `<p>${typeset(excerpt)}</p>`,
    content: typeset(content),
    date: inDays(-2 - index * 11 - (category === 52 ? 5 : 0)),
    author,
    categories: [category],
    tags,
    picture: picture && `${uploads}blog/${picture}.svg`,
  }
}

/**
 * Stories count from 7001 and know-how from 7101, so there is room for 100 stories before the ids
 * would meet.
 */
export const posts: Post[] = [
  ...stories.map((draft, index) => post(draft, index, 51, 7001 + index)),
  ...knowHow.map((draft, index) => post(draft, index, 52, 7101 + index)),
].sort((a, b) => b.date.getTime() - a.date.getTime())
