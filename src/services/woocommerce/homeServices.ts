import { advancedSettings } from '@/common/config'
import { MINUTE } from '@/common/tools/milliseconds'
import { pause } from '@/common/tools/pause'
import { isRecord, list, record, type JsonRecord } from '@/common/tools/read'
import { isShownIn } from '@/entities/isShownIn'
import type { Product } from '@/entities/Product'
import { readProductSection, type ProductSection } from '@/entities/ProductSection'
import { keepLastAnswer, lastAnswer } from '../lastAnswers'
import { noneIfRefused } from '../noneIfRefused'
import type { CategoryCache } from './categoryCache'
import type { Offers } from './Offers'
import { productQuery } from './productQuery'
import type { ProductReader } from './productReader'
import { shopLanguage } from './shopLanguage'
import type { WooCommerceAPI } from './WooCommerceAPI'

interface Request {
  readonly config: ProductSection
  readonly lang?: string
}

/**
 * For so long, in milliseconds, a section waits for the home page with all its products. A shop that answers late is a
 * busy one: questions for each section would keep it busy for longer.
 */
const CACHE_TIMEOUT = 5000
/** After this time, in milliseconds, that page no longer tells what its products cost now. */
const CACHE_LIFETIME = 10 * MINUTE

type FilledSection = JsonRecord & { data?: Product[] }

/** The products of the home page: by the section, or all at once from the layout that the shop keeps ready. */
export function homeServices(
  api: WooCommerceAPI,
  { readProducts }: ProductReader,
  offers: Offers,
  categories: CategoryCache,
) {
  let homeCache:
    | { at: number; lang: string; answer: unknown; layout: JsonRecord; sections: FilledSection[] }
    | undefined
  let asking: Promise<JsonRecord | undefined> | undefined
  let askedAt = 0

  /**
   * Reads the products in a section: `data` holds those it shows, `items` those that a tap opens. Both are optional.
   * They are read when they are first needed: a slow phone takes 100 ms for those of a whole home page.
   */
  function fillSection({ data, items, ...section }: JsonRecord): FilledSection {
    let products: Product[] | undefined
    return {
      ...section,
      ...(Array.isArray(items) && { items: items.filter(isRecord).map(fillSection) }),
      get data() {
        if (!Array.isArray(data)) return undefined
        return (products ??= readProducts(data, section.category).filter(isShownIn('catalog')))
      },
    }
  }

  const isOld = (at: number) => Math.abs(Date.now() - at) > CACHE_LIFETIME

  function ask(lang: string): Promise<JsonRecord | undefined> {
    askedAt = Date.now()
    asking = api.getAsync('plumo/cache', { lang }, { isOptional: true }).then((answer) => {
      return readHome(keepLastAnswer(`home/${lang}`, answer), lang)
    })
    return asking
  }

  /** The cached products of a section that asks for page 1. One that names no page always loads fresh products. */
  function findCached(wanted: ProductSection, lang: string): readonly Product[] {
    if (!advancedSettings.isCaching || homeCache?.lang !== lang || wanted.page !== 1) return []
    if (isOld(homeCache.at)) return []
    const isWanted = (entry: JsonRecord) => shelfOf(readProductSection(entry)) === shelfOf(wanted)
    return homeCache.sections.find(isWanted)?.data ?? []
  }

  function readHome(answer: unknown, lang: string): JsonRecord | undefined {
    if (homeCache && homeCache.answer === answer) {
      homeCache.at = Date.now()
      return homeCache.layout
    }
    const layout = record(answer)
    if (!Array.isArray(layout.HorizonLayout)) return undefined
    const entries = list(layout.HorizonLayout).filter(isRecord)
    const sections = entries.map(fillSection)
    // The `data` of stories are their pages.
    const HorizonLayout = entries.map((entry, i) => (entry.layout === 'story' ? entry : sections[i]))
    const VerticalLayout = isRecord(layout.VerticalLayout) ? fillSection(layout.VerticalLayout) : undefined
    homeCache = {
      at: Date.now(),
      lang,
      answer,
      layout: { ...layout, HorizonLayout, VerticalLayout },
      sections: VerticalLayout ? [...sections, VerticalLayout] : sections,
    }
    return homeCache.layout
  }

  return {
    getHomeCache: ask,

    async getLastHomeCache(lang: string): Promise<JsonRecord | undefined> {
      return readHome(await lastAnswer(`home/${lang}`), lang)
    },

    async fetchProductsLayout({ config, lang = 'en' }: Request): Promise<Product[]> {
      // The app may have been open for days. Then one answer renews all sections, also those that want fresh products.
      const isRenewed = homeCache !== undefined && isOld(homeCache.at) && (config.page ?? 1) === 1
      if (isRenewed && isOld(askedAt)) void ask(lang)
      const wanted = isRenewed ? { ...config, page: 1 } : config
      // It may bring these products, too.
      if (wanted.page === 1) await Promise.race([asking?.catch(() => undefined), pause(CACHE_TIMEOUT)])
      const cached = findCached(wanted, lang)
      if (cached.length > 0) return [...cached]
      // The cards of the category menu have no layout. Shops with several languages answer them in one only.
      if (config.category && !config.layout && shopLanguage(lang) === undefined) {
        const products = await categories.ask(config.category)
        if (products) return products.filter(isShownIn('catalog')).slice(0, config.limit)
      }
      const rows = await offers.list(productQuery(config, lang)).catch(noneIfRefused(config))
      return readProducts(rows, config.category).filter(isShownIn('catalog'))
    },
  }
}

/** A cache key: sections that show the same products have the same one. */
function shelfOf({ layout, category, tag, featured, onSale }: ProductSection): string {
  return [layout, category, tag, featured && 'featured', onSale && 'sale'].join()
}
