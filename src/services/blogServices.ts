import { serverSettings } from '@/common/config'
import { joinAddress, queryText, type Query } from '@/common/http/address'
import { requestJson } from '@/common/http/requestJson'
import { ShopError } from '@/common/http/ShopError'
import { list } from '@/common/tools/read'
import { Blog } from '@/entities/Blog'
import { BlogNews } from '@/entities/BlogNews'
import type { BaseServices } from './BaseServices'
import { keptAnswer } from './keptAnswer'
import { noneIfRefused } from './noneIfRefused'
import { sectionSize } from './sectionSize'
import { shopLanguage } from './woocommerce/shopLanguage'

/** The blog is a WordPress site of its own: it gets neither the shop's key nor the shopper's cookie. */
export const blogServices = {
  async getBlogs({ page, categories, lang, isFresh }) {
    if (serverSettings.type === 'strapi') {
      const { url } = serverSettings
      // A Strapi server is read without pagination: page 1 holds every post.
      const posts = page === 1 ? list(await requestJson(joinAddress(url, 'posts'))) : []
      return posts.map((post) => Blog.fromStrapiJson(post, url))
    }
    return (await readPosts({ page, categories, lang: shopLanguage(lang) }, isFresh)).map(Blog.fromJson)
  },

  async fetchBlogLayout({ config, lang, page, isFresh }) {
    const query = {
      lang: shopLanguage(lang),
      categories: config.category,
      per_page: sectionSize(config.limit),
      page,
    }
    const posts = await readPosts(query, isFresh).catch(noneIfRefused(config))
    return posts.map(BlogNews.fromJson)
  },

  getBlog: (id) => readOne('posts', id),
  getPageById: (id) => readOne('pages', String(id)),
} satisfies Partial<BaseServices>

/** The newest posts are kept for some hours: no other list costs a shop as much. */
async function readPosts(query: Query, isFresh = false): Promise<readonly unknown[]> {
  const ask = () => read('posts', query)
  try {
    const isFirst = (query.page ?? 1) === 1
    return list(await (isFirst ? keptAnswer(`posts ${queryText(query)}`, ask, isFresh) : ask()))
  } catch (error) {
    if (error instanceof ShopError && error.code === 'rest_post_invalid_page_number') return []
    throw error
  }
}

async function readOne(kind: 'posts' | 'pages', id: string): Promise<BlogNews | undefined> {
  try {
    const post = BlogNews.fromJson(await read(`${kind}/${encodeURIComponent(id)}`))
    return post.id ? post : undefined
  } catch (error) {
    if (error instanceof ShopError && error.code === 'rest_post_invalid_id') return undefined
    throw error
  }
}

/** Authors and pictures come with the posts only when they are asked for. */
function read(endPoint: string, query: Query = {}): Promise<unknown> {
  return requestJson(joinAddress(serverSettings.blog, `wp-json/wp/v2/${endPoint}`), {
    query: { _embed: 'author,wp:featuredmedia', ...query },
  })
}
