/*
 * Answers for the blog in the shape of WordPress's REST API: posts, pages, and their categories
 * and tags. Posts and pages share the fields made by entry and add their own on top. When a post
 * is asked for with its embedded data, the author, picture and terms are looked up in the
 * catalogue and put in beside the ids.
 */
import type { BlogTerm, Page, Post } from '../../content/index.ts'
import { dates, localTime } from '../dates.ts'
import { escapeHtml } from '../html.ts'
import type { Shop } from '../Shop.ts'

/**
 * Names and widths of the picture sizes that mediaReply lists.
 */
const widths = { medium: 300, large: 1024, thumbnail: 150, medium_large: 768, full: 1200 }

/** Authors, pictures and terms come along only for `_embed`. */
export function postReply(shop: Shop, post: Post, origin: string, embed: boolean) {
  // Pictures have no id of their own, so one is derived from the post: post 42 gets 1000042. 0
  // stands for no picture. The embedded picture is given the same id, which lets a client match
  // the two.
  const media = post.picture ? post.id + 1_000_000 : 0
  return {
    ...entry(shop, post, 'post', origin),
    excerpt: { rendered: post.excerpt, protected: false },
    author: post.author ?? 0,
    featured_media: media,
    sticky: false,
    format: 'standard',
    categories: post.categories,
    tags: post.tags,
    ...(embed && { _embedded: embedded(shop, post, media, origin) }),
  }
}

export function pageReply(shop: Shop, page: Page, origin: string) {
  return {
    ...entry(shop, page, 'page', origin),
    excerpt: { rendered: '', protected: false },
    author: 1,
    featured_media: 0,
    parent: 0,
    menu_order: 0,
  }
}

/**
 * The type also forms the address of the list by adding an "s", so a further type would need a
 * plural that fits.
 */
function entry(shop: Shop, one: Post | Page, type: 'post' | 'page', origin: string) {
  const { timeZone } = shop.catalogue.shop
  // One date is known for each entry, so it serves as the date of change too.
  const { date, date_gmt } = dates('date', one.date, timeZone)
  const list = `${origin}/wp-json/wp/v2/${type}s`
  return {
    id: one.id,
    date,
    date_gmt,
    guid: { rendered: `${origin}/${one.slug}/` },
    modified: date,
    modified_gmt: date_gmt,
    slug: one.slug,
    status: 'publish',
    type,
    link: `${origin}/${one.slug}/`,
    title: { rendered: one.title },
    content: { rendered: one.content, protected: false },
    comment_status: type === 'post' ? 'open' : 'closed',
    ping_status: 'closed',
    template: '',
    meta: { footnotes: '' },
    _links: { self: [{ href: `${list}/${one.id}` }], collection: [{ href: list }] },
  }
}

function embedded(shop: Shop, post: Post, media: number, origin: string) {
  // When no author matches, the reply carries WordPress's error entry in the author's place, so
  // the list isn't empty.
  const author = shop.catalogue.authors.find(({ id }) => id === post.author)
  // Terms come in the order of the catalogue's list, not in that of the post's ids, and ids that
  // aren't in the list drop out.
  const terms = (list: readonly BlogTerm[], ids: readonly number[], taxonomy: string) =>
    list.filter(({ id }) => ids.includes(id)).map((term) => termReply(term, taxonomy, origin))
  // wp:term holds two lists by position, categories first and tags second, and either may be
  // empty. The picture's key is absent when the post has none.
  return {
    author: author
      ? [
          {
            id: author.id,
            name: author.name,
            url: origin,
            description: author.about,
            slug: author.name.toLowerCase().replaceAll(' ', '-'),
            avatar_urls: Object.fromEntries(
              ['24', '48', '96'].map((size) => [size, new URL(author.picture, origin).href]),
            ),
          },
        ]
      : [{ code: 'rest_user_invalid_id', message: 'Invalid user ID.', data: { status: 404 } }],
    ...(post.picture && { 'wp:featuredmedia': [mediaReply(shop, post, post.picture, media, origin)] }),
    'wp:term': [
      terms(shop.catalogue.blogCategories, post.categories, 'category'),
      terms(shop.catalogue.blogTags, post.tags, 'post_tag'),
    ],
  }
}

function mediaReply(shop: Shop, post: Post, path: string, id: number, origin: string) {
  const source = new URL(path, origin).href
  // The sizes share one address, as an SVG scales to any width. Heights assume 16:9 and are
  // rounded: 300 wide gives 168.75, so 169, and 1200 gives the 675 stated below.
  const sizes = Object.entries(widths).map(([name, width]) => [
    name,
    {
      file: path.split('/').at(-1),
      width,
      height: Math.round((width * 9) / 16),
      mime_type: 'image/svg+xml',
      source_url: source,
    },
  ])
  return {
    id,
    date: localTime(post.date, shop.catalogue.shop.timeZone),
    slug: post.slug,
    type: 'attachment',
    title: { rendered: post.title },
    alt_text: '',
    media_type: 'image',
    mime_type: 'image/svg+xml',
    media_details: { width: 1200, height: 675, file: path, sizes: Object.fromEntries(sizes) },
    source_url: source,
  }
}

/**
 * Any taxonomy other than "category" is linked as a tag.
 */
export function termReply(term: BlogTerm, taxonomy: string, origin: string) {
  const name = escapeHtml(term.name)
  return {
    id: term.id,
    description: escapeHtml(term.description),
    link: `${origin}/${taxonomy === 'category' ? 'category' : 'tag'}/${term.slug}/`,
    name,
    slug: term.slug,
    taxonomy,
    meta: [],
  }
}
