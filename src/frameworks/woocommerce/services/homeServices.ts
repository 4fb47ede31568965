import { advancedSettings } from '@/common/config'
import { printLog } from '@/common/log'
import { isRecord, list, number, type JsonRecord } from '@/common/tools/read'
import type { Product } from '@/models/entities/Product'
import type { ProductReader } from './productReader'
import { shopLanguage } from './shopLanguage'
import type { WooCommerceAPI } from './WooCommerceAPI'

interface Section {
  layout?: string
  category?: string | number
  tag?: string | number
  featured?: boolean
  onSale?: boolean
  page?: number
  limit?: number
}

type FilledSection = JsonRecord & { data: Product[] }

/** The products of the home page: by the section, or all at once from the layout that the shop keeps ready. */
export function homeServices(api: WooCommerceAPI, { readProducts }: ProductReader) {
  let homeCache: { lang: string; sections: FilledSection[] } | undefined

  function fillSection(section: JsonRecord): FilledSection {
    const sizes = ['radius', 'size', 'padding'].flatMap((key) => {
      const size = number(section[key])
      return size === undefined ? [] : [[key, size]]
    })
    return {
      ...section,
      ...Object.fromEntries(sizes),
      items: list(section.items).filter(isRecord).map(fillSection),
      data: readProducts(list(section.data), section.category),
    }
  }

  function findCached(wanted: Section, lang: string): readonly Product[] {
    if (!advancedSettings.isCaching || homeCache?.lang !== lang || wanted.page !== 1) return []
    const section = homeCache.sections.find((cached) =>
      (['layout', 'category', 'tag', 'featured', 'onSale'] as const).every(
        (key) => String(cached[key] ?? '') === String(wanted[key] ?? ''),
      ),
    )
    return section?.data ?? []
  }

  return {
    async getHomeCache(lang: string): Promise<JsonRecord | undefined> {
      try {
        const layout = await api.getAsync('plumo/cache', { lang })
        if (!isRecord(layout) || !Array.isArray(layout.HorizonLayout)) return undefined
        const HorizonLayout = layout.HorizonLayout.filter(isRecord).map(fillSection)
        const VerticalLayout = isRecord(layout.VerticalLayout)
          ? fillSection(layout.VerticalLayout)
          : undefined
        homeCache = { lang, sections: VerticalLayout ? [...HorizonLayout, VerticalLayout] : HorizonLayout }
        return { ...layout, HorizonLayout, ...(VerticalLayout && { VerticalLayout }) }
      } catch (error) {
        // Most shops keep none: the sections then ask for their products themselves.
        printLog(`[HomeCache] ${String(error)}`)
        return undefined
      }
    },

    async fetchProductsLayout({
      config,
      lang = 'en',
      userId,
    }: {
      config: Section
      lang?: string
      userId?: string
    }): Promise<Product[]> {
      const cached = findCached(config, lang)
      if (cached.length > 0) return [...cached]
      const rows = await api.getList('products', {
        status: 'publish',
        lang: shopLanguage(lang),
        category: config.category,
        tag: config.tag,
        featured: config.featured,
        on_sale: config.onSale,
        page: config.page,
        per_page: config.limit,
        user_id: userId,
      })
      return readProducts(rows, config.category)
    },
  }
}
