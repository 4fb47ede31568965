import { slugOf } from './slugOf.ts'
import type { Tag } from './types.ts'

export const tags: Tag[] = [
  'New in',
  'Summer',
  'Bestseller',
  'Gift idea',
  'Handmade',
  'Organic',
  'Recycled',
  'Small space',
  'Travel',
  'Under 100',
  'Last chance',
  'Made to order',
].map((name, index) => ({ id: 301 + index, slug: slugOf(name), name }))

export function tagOf(slug: string): Tag {
  const tag = tags.find((each) => each.slug === slug)
  if (!tag) throw new Error(`No tag is called ${slug}`)
  return tag
}
