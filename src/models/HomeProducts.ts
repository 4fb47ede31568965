import { HOUR } from '@/common/tools/milliseconds'
import { list, number, type JsonRecord } from '@/common/tools/read'
import { Product } from '@/entities/Product'
import { firstProductLists, readProductSection, type ProductSection } from '@/entities/ProductSection'
import { Services } from '@/services/Services'
import type { AppModel } from './AppModel'
import type { LayoutConfig } from './LayoutConfig'
import { Loaded } from './tools/Loaded'
import { uniqueById } from './tools/uniqueById'

/** The products of all sections of a home page. Sections that want the same products share one request. */
export class HomeProducts {
  #app: AppModel
  #askedAt = Date.now()
  #requests = new Map<string, { readonly section: ProductSection; readonly products: Loaded<Product[]> }>()

  constructor(app: AppModel) {
    this.#app = app
  }

  /** Where the products of a section are, or will be once `load` was called. */
  of(section: ProductSection, cached?: Product[]): Loaded<Product[]> {
    const key = JSON.stringify(section)
    const known = this.#requests.get(key)
    if (known) return known.products
    const products = new Loaded<Product[]>()
    products.value = cached
    this.#requests.set(key, { section, products })
    return products
  }

  /** Asks the shop, unless the products are there or on their way. */
  async load(section: ProductSection): Promise<void> {
    const products = this.of(section)
    if (!products.value && !products.isLoading) await this.renew(section)
  }

  /** Asks the shop again. What is there stays until the answer has come, and without an answer, too. */
  async renew(section: ProductSection): Promise<void> {
    const products = this.of(section)
    const { value: before } = products
    const request = { config: section, lang: this.#app.langCode }
    await products.load(async () => {
      try {
        return uniqueById(await Services.fetchProductsLayout(request))
      } catch (error) {
        if (before) return before
        throw error
      }
    })
  }

  /**
   * Of a page that has been left for long. What stands above comes first: a message to all phones brings many of them back
   * in the same second.
   */
  async renewOld(): Promise<void> {
    if (Date.now() - this.#askedAt < HOUR) return
    this.#askedAt = Date.now()
    for (const { section, products } of this.#requests.values()) if (products.value) await this.renew(section)
  }

  /** Asks for the products of the first screen before there are views to show them. */
  async loadFirst({ HorizonLayout }: LayoutConfig): Promise<void> {
    const load = (entry: JsonRecord) => {
      const section = readProductSection(entry)
      this.of(section, readCachedProducts(entry))
      return this.load(section)
    }
    await Promise.all(firstProductLists(HorizonLayout).map(load))
  }

  /** Retries the requests that failed. */
  retry(): void {
    for (const { section, products } of this.#requests.values())
      if (products.error !== undefined) void this.load(section)
  }
}

/** A new layout document may have other sections, or the same in another language. */
const pages = new WeakMap<LayoutConfig, HomeProducts>()

export function homeProducts(app: AppModel, layout: LayoutConfig): HomeProducts {
  const products = pages.get(layout) ?? new HomeProducts(app)
  pages.set(layout, products)
  return products
}

/** For a home page that was left open for long: the shop has other prices by now, and perhaps other sections. */
export async function renewHome(app: AppModel): Promise<void> {
  const layout = await app.loadAppConfig()
  if (layout) await homeProducts(app, layout).renewOld()
}

/** The layout document from the shop's cache brings the first page of a section's products along. */
export function readCachedProducts({ page, data }: JsonRecord): Product[] | undefined {
  const products = (number(page) ?? 1) === 1 ? list(data).filter((item) => item instanceof Product) : []
  return products.length > 0 ? uniqueById(products) : undefined
}
