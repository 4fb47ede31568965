/*
 * Holds the people who write the blog, and the categories and tags under which its posts are
 * filed. Posts refer to all of these by bare numbers, so the ids here are what ties the lists to
 * the drafts in `stories.ts` and `knowHow.ts`.
 */
import { uploads } from '../pictures/paths.ts'
import type { Author, BlogTerm } from '../types.ts'

/**
 * The picture is named after the first word of the name in lower case, so two people with the same
 * first name would share one, and a new first name needs a new drawing. `split` returns at least
 * one part here; the `?.` is for the type of an indexed read.
 */
const person = (id: number, name: string, about: string): Author => ({
  id,
  name,
  about,
  picture: `${uploads}people/${name.split(' ')[0]?.toLowerCase()}.svg`,
})

export const authors: Author[] = [
  person(21, 'Amal Rashid', 'Sells books by day and writes about them by night.'),
  person(22, 'Jonas Weller', 'Our buyer. Has slept in every tent before you could.'),
  person(23, 'Ines Aranda', 'Painter, cook, and mother of the shop’s two loudest critics.'),
]

/**
 * `posts.ts` writes 51 and 52 out as numbers, and compares with 52 when it sets a date. Whoever
 * renumbers a category here has to change it there as well.
 */
export const blogCategories: BlogTerm[] = [
  {
    id: 51,
    slug: 'stories',
    name: 'Stories',
    description: 'People and places behind the things that we sell.',
  },
  { id: 52, slug: 'know-how', name: 'Know-how', description: 'How to choose, use, mend and enjoy.' },
]

/**
 * Drafts hold these ids in their `tags`. The type asks for no more than a number there, so a tag
 * that is removed here leaves its id behind in the drafts without an error from the compiler.
 */
export const blogTags: BlogTerm[] = [
  { id: 61, slug: 'makers', name: 'Makers', description: '' },
  { id: 62, slug: 'home', name: 'Home', description: '' },
  { id: 63, slug: 'outdoors', name: 'Outdoors', description: '' },
  { id: 64, slug: 'repair', name: 'Repair', description: '' },
]
