import { serverSettings } from '@/common/config'
import { number, record } from '@/common/tools/read'
import { Category } from '@/entities/Category'
import { FilterAttribute } from '@/entities/FilterAttribute'
import { SubAttribute } from '@/entities/SubAttribute'
import { Tag } from '@/entities/Tag'
import { byMenuOrder } from './byMenuOrder'
import { perLanguage } from './perLanguage'
import { readPages } from './readPages'
import { shopLanguage } from './shopLanguage'
import type { WooCommerceAPI } from './WooCommerceAPI'

/** What products are sorted by: categories, tags, attributes. */
export function categoryServices(api: WooCommerceAPI) {
  const allCategories = perLanguage(async (lang) => {
    const rows = await readPages((page) =>
      api.getList('products/categories', {
        ...page,
        exclude: serverSettings.excludedCategory,
        hide_empty: true,
        lang: shopLanguage(lang),
      }),
    )
    return rows
      .toSorted(byMenuOrder)
      .map(Category.fromJson)
      .filter((category) => category.id)
  })

  const allTags = perLanguage(async (lang) => {
    const rows = await readPages((page) =>
      api.getList('products/tags', { ...page, hide_empty: true, lang: shopLanguage(lang) }),
    )
    return rows.map(Tag.fromJson)
  })

  return {
    getCategories: ({ lang = 'en', isFresh }: { lang?: string; isFresh?: boolean } = {}) =>
      allCategories({ lang, isFresh }),

    getTags: ({ lang }: { lang?: string } = {}) => allTags({ lang }),

    async getFilterAttributes() {
      return (await api.getList('products/attributes')).map(FilterAttribute.fromJson)
    },

    async getSubAttributes({ id, productId }: { id: string; productId?: string }) {
      const endPoint = `products/attributes/${encodeURIComponent(id)}/terms`
      const rows = await readPages((page) => api.getList(endPoint, { ...page, product: productId }))
      return rows
        .filter((row) => (number(record(row).count) ?? 0) > 0)
        .toSorted(byMenuOrder)
        .map(SubAttribute.fromJson)
    },
  }
}
