/*
 * Read-only routes serve posts, pages and blog terms straight from the catalogue. Lists are
 * filtered in memory and handed with the parsed query to the shared paging, which calls a reply
 * function for the entries. Single entries are found by id or refused with a 404. The catalogue is
 * taken once, when the routes are registered, so replacing the shop's catalogue object later
 * doesn't reach them.
 */
import type { Hono } from 'hono'
import { Refusal } from '../../../server/http/Refusal.ts'
import type { BlogTerm } from '../../content/index.ts'
import { answerPage } from '../http/paging.ts'
import { Query } from '../http/Query.ts'
import { pageReply, postReply, termReply } from '../replies/post.ts'
import type { Shop } from '../Shop.ts'
import { originOf } from './asker.ts'

const base = '/wp-json/wp/v2'

/** The blog and the pages of the WordPress below the shop. */
export function blogRoutes(app: Hono, shop: Shop): void {
  const { catalogue } = shop

  app.get(`${base}/posts`, (c) => {
    const query = new Query(c.req.url)
    const categories = query.ids('categories')
    const tags = query.ids('tags')
    // An empty search splits into one empty word, which every text contains, so it filters nothing
    // out. "Red  shoes" becomes "red" and "shoes", and a post must contain both, in its title or
    // content.
    const words = query.text('search').toLowerCase().split(/\s+/)
    // Within one filter a single shared id is enough, but a post has to pass all three filters.
    // Sorting makes a new array, so the catalogue keeps its order.
    const posts = catalogue.posts
      .filter((post) => categories.length === 0 || post.categories.some((id) => categories.includes(id)))
      .filter((post) => tags.length === 0 || post.tags.some((id) => tags.includes(id)))
      .filter((post) => words.every((word) => `${post.title} ${post.content}`.toLowerCase().includes(word)))
      .toSorted((one, other) => other.date.getTime() - one.date.getTime())
    // Unlike WooCommerce, WordPress refuses a page past the end.
    const page = query.integer('page', 1)
    // With 25 posts at 10 a page there are 3 pages, so page 4 is refused. The lower bound of 1
    // lets the first page of an empty result through as an empty list.
    if (page > Math.max(1, Math.ceil(posts.length / query.integer('per_page', 10, 1, 100)))) {
      throw new Refusal(
        400,
        'rest_post_invalid_page_number',
        'The page number requested is larger than the number of pages available.',
      )
    }
    // Being present is enough: even an empty _embed switches embedding on.
    const embed = c.req.query('_embed') !== undefined
    return answerPage(c, query, posts, (post) => postReply(shop, post, originOf(c), embed))
  })

  app.get(`${base}/posts/:id`, (c) => {
    // Ids are compared as text, so "7" finds post 7 but "07" doesn't.
    const post = catalogue.posts.find(({ id }) => String(id) === c.req.param('id'))
    if (!post) throw new Refusal(404, 'rest_post_invalid_id', 'Invalid post ID.')
    return c.json(postReply(shop, post, originOf(c), c.req.query('_embed') !== undefined))
  })

  app.get(`${base}/pages`, (c) => {
    const query = new Query(c.req.url)
    // Without a slug the split gives one empty string, which is dropped here; the empty list then
    // lets every page through.
    const slugs = query.text('slug').split(',').filter(Boolean)
    const pages = catalogue.pages.filter(({ slug }) => slugs.length === 0 || slugs.includes(slug))
    return answerPage(c, query, pages, (page) => pageReply(shop, page, originOf(c)))
  })

  app.get(`${base}/pages/:id`, (c) => {
    const page = catalogue.pages.find(({ id }) => String(id) === c.req.param('id'))
    if (!page) throw new Refusal(404, 'rest_post_invalid_id', 'Invalid post ID.')
    return c.json(pageReply(shop, page, originOf(c)))
  })

  // Registers one list route for a kind of term. The key names the field of a post that holds this
  // kind's ids, and the posts are counted by it when the reply is built.
  const terms = (name: string, taxonomy: string, list: readonly BlogTerm[], key: 'categories' | 'tags') =>
    app.get(`${base}/${name}`, (c) =>
      answerPage(c, new Query(c.req.url), list, (term) => ({
        ...termReply(term, taxonomy, originOf(c)),
        count: catalogue.posts.filter((post) => post[key].includes(term.id)).length,
      })),
    )
  terms('categories', 'category', catalogue.blogCategories, 'categories')
  terms('tags', 'post_tag', catalogue.blogTags, 'tags')
}
