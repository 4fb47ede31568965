import { serverSettings } from '@/common/config'
import type { Query } from '@/common/http/address'
import { list, number, record } from '@/common/tools/read'
import { Category } from '@/entities/Category'
import { FilterAttribute } from '@/entities/FilterAttribute'
import { SubAttribute } from '@/entities/SubAttribute'
import { Tag } from '@/entities/Tag'
import { keptAnswer } from '../keptAnswer'
import { byMenuOrder } from './byMenuOrder'
import { PAGE_SIZE, readPages } from './readPages'
import { shopLanguage } from './shopLanguage'
import type { WooCommerceAPI } from './WooCommerceAPI'

/** What products are sorted by: categories, tags, attributes, prices. */
export function categoryServices(api: WooCommerceAPI) {
  return {
    async getCategories({ lang = 'en', isFresh }: { lang?: string; isFresh?: boolean } = {}) {
      const query = {
        exclude: serverSettings.excludedCategory,
        hide_empty: true,
        lang: shopLanguage(lang),
        _fields: 'id,name,slug,parent,image,menu_order,count',
      }
      const askPage = (page: Query) => api.getList('products/categories', { ...page, ...query })
      const ask = async () => {
        const rows = await readPages(askPage)
        if (rows.length < PAGE_SIZE) return rows
        // WooCommerce sends the categories that only hold others, too, but doesn't count them: a long list ends too early.
        // What is missing is read from behind, until a page brings known ones.
        const known = new Set(rows.map((row) => record(row).id))
        const missing = await readPages(async (page) =>
          (await askPage({ ...page, order: 'desc' })).filter((row) => !known.has(record(row).id)),
        )
        return [...rows, ...missing.toReversed()]
      }
      const rows = list(await keptAnswer(`categories ${lang}`, ask, isFresh))
      return rows
        .toSorted(byMenuOrder)
        .map(Category.fromJson)
        .filter((category) => category.id)
    },

    async getTags({ lang = 'en' }: { lang?: string } = {}) {
      const query = { hide_empty: true, lang: shopLanguage(lang), _fields: 'id,name,slug,description,count' }
      const ask = () => readPages((page) => api.getList('products/tags', { ...page, ...query }))
      return list(await keptAnswer(`tags ${lang}`, ask)).map(Tag.fromJson)
    },

    async getHighestPrice() {
      // One with variations tells the price of the cheapest, so the first product alone won't do.
      const query = { status: 'publish', orderby: 'price', order: 'desc', per_page: 20, _fields: 'price' }
      const ask = () => api.getList('products', query, { version: 3 })
      const rows = list(await keptAnswer('highest prices', ask))
      return Math.max(0, ...rows.map((row) => number(record(row).price) ?? 0))
    },

    async getFilterAttributes() {
      const ask = () => api.getList('products/attributes')
      return list(await keptAnswer('attributes', ask)).map(FilterAttribute.fromJson)
    },

    async getSubAttributes({ id, productId, lang }: { id: string; productId?: string; lang?: string }) {
      const endPoint = `products/attributes/${encodeURIComponent(id)}/terms`
      const ask = () =>
        readPages((page) => api.getList(endPoint, { ...page, product: productId, lang: shopLanguage(lang) }))
      return list(await keptAnswer(`terms ${id} ${productId ?? ''} ${lang ?? ''}`, ask))
        .filter((row) => (number(record(row).count) ?? 0) > 0)
        .toSorted(byMenuOrder)
        .map(SubAttribute.fromJson)
    },
  }
}
