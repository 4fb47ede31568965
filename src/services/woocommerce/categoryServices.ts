import { serverSettings } from '@/common/config'
import { list, number, record, text } from '@/common/tools/read'
import { Category } from '@/entities/Category'
import { FilterAttribute } from '@/entities/FilterAttribute'
import { SubAttribute } from '@/entities/SubAttribute'
import { Tag } from '@/entities/Tag'
import { keptAnswer } from '../keptAnswer'
import { byMenuOrder } from './byMenuOrder'
import { readPages } from './readPages'
import { shopLanguage } from './shopLanguage'
import type { WooCommerceAPI } from './WooCommerceAPI'

/** What products are sorted by: categories, tags, attributes, prices. */
export function categoryServices(api: WooCommerceAPI) {
  return {
    async getCategories({ lang = 'en', isFresh }: { lang?: string; isFresh?: boolean } = {}) {
      const query = {
        exclude: serverSettings.excludedCategory,
        lang: shopLanguage(lang),
        _fields: 'id,name,slug,parent,image,menu_order,count',
      }
      const ask = async () => {
        const filled = await api.getList('products/categories', { ...firstPage, ...query, hide_empty: true })
        if (filled.length < firstPage.per_page) return filled
        return readPages((page) => api.getList('products/categories', { ...page, ...query }))
      }
      const rows = list(await keptAnswer(`categories ${lang}`, ask, isFresh))
      return withoutEmpty(rows)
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

/**
 * Asked to leave out empty categories, WooCommerce ends its pages too early: it counts only those that hold products
 * themselves, but sends those above them, too. So the first page is whole only if it isn't full.
 */
const firstPage = { page: 1, per_page: 100 }

/** The categories with products, and those above them. */
function withoutEmpty(rows: readonly unknown[]): readonly unknown[] {
  const idOf = (row: unknown) => text(record(row).id) ?? ''
  const parents = new Map(rows.map((row) => [idOf(row), text(record(row).parent)]))
  const filled = new Set<string>()
  for (const row of rows.filter((row) => number(record(row).count) !== 0)) {
    for (let id: string | undefined = idOf(row); id && !filled.has(id); id = parents.get(id)) filled.add(id)
  }
  return rows.filter((row) => filled.has(idOf(row)))
}
