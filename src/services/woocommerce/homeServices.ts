import { isMissingRoute, isRefusal } from '@/common/http/ShopError'
import { keepStart } from '@/common/lastStart'
import { MINUTE } from '@/common/tools/milliseconds'
import { pause } from '@/common/tools/pause'
import { isRecord, type JsonRecord } from '@/common/tools/read'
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
  readonly isFresh?: boolean
}

interface HomePage {
  readonly layout: JsonRecord
  readonly sections: readonly FilledSection[]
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
  let homeCache: (HomePage & { at: number; lang: string }) | undefined
  /** It is on its way. */
  let asking: Promise<unknown> | undefined
  /** One that says the same as before is the same object, so no view has to show it again. */
  const known = new WeakMap<object, HomePage>()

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
        return (products ??= readProducts(data, section.category))
      },
    }
  }

  async function ask(lang: string): Promise<JsonRecord | undefined> {
    const answer = await api.getAsync('plumo/cache', { lang }, { isOptional: true }).catch((error) => {
      if (isMissingRoute(error)) keepStart({ lackedHomePageAt: Date.now() })
      else if (!isRefusal(error)) throw error
    })
    const home = readHome(keepLastAnswer(`home/${lang}`, answer))
    homeCache = home && { ...home, at: Date.now(), lang }
    return home?.layout
  }

  /** The cached products of a section that asks for page 1. One that names no page always loads fresh products. */
  function findCached(wanted: ProductSection, lang: string): readonly Product[] {
    if (homeCache?.lang !== lang || wanted.page !== 1) return []
    if (Math.abs(Date.now() - homeCache.at) > CACHE_LIFETIME) return []
    const isWanted = (entry: JsonRecord) => shelfOf(readProductSection(entry)) === shelfOf(wanted)
    return homeCache.sections.find(isWanted)?.data ?? []
  }

  function readHome(answer: unknown): HomePage | undefined {
    if (!isRecord(answer) || !Array.isArray(answer.HorizonLayout)) return undefined
    const home = known.get(answer) ?? fillLayout(answer, answer.HorizonLayout.filter(isRecord))
    known.set(answer, home)
    return home
  }

  function fillLayout(layout: JsonRecord, entries: readonly JsonRecord[]): HomePage {
    const sections = entries.map(fillSection)
    // The `data` of stories are their pages.
    const HorizonLayout = entries.map((entry, i) => (entry.layout === 'story' ? entry : sections[i]))
    const VerticalLayout = isRecord(layout.VerticalLayout) ? fillSection(layout.VerticalLayout) : undefined
    return {
      layout: { ...layout, HorizonLayout, VerticalLayout },
      sections: VerticalLayout ? [...sections, VerticalLayout] : sections,
    }
  }

  return {
    async getHomeCache(lang: string): Promise<JsonRecord | undefined> {
      const answer = ask(lang)
      const end: Promise<unknown> = answer
        .catch(() => undefined)
        .finally(() => asking === end && (asking = undefined))
      asking = end
      return answer
    },

    async getLastHomeCache(lang: string): Promise<JsonRecord | undefined> {
      return readHome(await lastAnswer(`home/${lang}`))?.layout
    },

    async fetchProductsLayout({ config, lang = 'en', isFresh = false }: Request): Promise<Product[]> {
      // The home page on its way brings these products, too, as they are now.
      const isComing = asking !== undefined && config.layout !== undefined && (config.page ?? 1) === 1
      if (isComing) await Promise.race([asking, pause(CACHE_TIMEOUT)])
      const cached = isFresh ? [] : findCached(isComing ? { ...config, page: 1 } : config, lang)
      if (cached.length > 0) return [...cached]
      // The cards of the category menu have no layout. Shops with several languages answer them in one only.
      if (config.category && !config.layout && !config.page && shopLanguage(lang) === undefined) {
        const products = await categories.ask(config.category)
        if (products) return products.slice(0, config.limit)
      }
      const rows = await offers.list(productQuery(config, lang), isFresh).catch(noneIfRefused(config))
      return readProducts(rows, config.category)
    },
  }
}

/** A cache key: sections that show the same products have the same one. */
function shelfOf({ layout, category, tag, featured, onSale }: ProductSection): string {
  return [layout, category, tag, featured && 'featured', onSale && 'sale'].join()
}
