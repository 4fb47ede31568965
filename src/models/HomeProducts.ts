import { printMistake } from '@/common/log'
import { HOUR } from '@/common/tools/milliseconds'
import { list, number, type JsonRecord } from '@/common/tools/read'
import { isShownIn } from '@/entities/isShownIn'
import { Product } from '@/entities/Product'
import { firstProductLists, readProductSection, type ProductSection } from '@/entities/ProductSection'
import { sectionSize } from '@/services/sectionSize'
import { Services } from '@/services/Services'
import type { LayoutConfig } from './LayoutConfig'
import { Loaded } from './tools/Loaded'
import { uniqueById } from './tools/uniqueById'

/** How many products WooCommerce sends where a section doesn't say. */
const USUAL_SIZE = 10
/** Among so many a section looks for those that it may show. */
const MOST_PRODUCTS = 50

interface Shelf {
  readonly section: ProductSection
  readonly lang: string
  readonly products: Loaded<Product[]>
  /** There are none yet, or they show only until the shop has told how they are now. */
  isOld: boolean
}

interface Origin {
  /** The home page that showed before: what is on it stays until this one has the same. */
  before?: HomeProducts | undefined
  /** The products that the layout brings along are those of before, too. */
  bringsOld?: boolean
}

/** The products of all sections of a home page. Sections that want the same products share one request. */
export class HomeProducts {
  readonly lang: string
  #since = Date.now()
  #shelves = new Map<string, Shelf>()
  #before: ReadonlyMap<string, Shelf>
  #bringsOld: boolean

  constructor(lang: string, { before, bringsOld = false }: Origin = {}) {
    this.lang = lang
    this.#before = before ? before.#shelves : new Map()
    this.#bringsOld = bringsOld
  }

  /** By now the shop may have other prices. */
  get isOld(): boolean {
    return Date.now() - this.#since >= HOUR
  }

  /** Where the products of a section are, or will be once `load` was called. `brought` came with the layout. */
  of(section: ProductSection, brought?: Product[]): Loaded<Product[]> {
    return this.#shelfOf(section, brought).products
  }

  /** Asks the shop, unless the products are there or on their way. */
  async load(section: ProductSection): Promise<void> {
    const { products, isOld } = this.#shelfOf(section)
    if (isOld && !products.isLoading) await this.renew(section)
  }

  /** Asks the shop again. What is there stays until the answer has come, and without an answer, too. */
  async renew(section: ProductSection, { isFresh = false } = {}): Promise<void> {
    const shelf = this.#shelfOf(section)
    const { value: before } = shelf.products
    await shelf.products.load(async () => {
      try {
        const products = uniqueById(await this.#ask(section, isFresh))
        shelf.isOld = false
        // It takes no space, and whoever writes the layout wonders why.
        if (products.length === 0)
          printMistake(`[layout] the shop has no products for ${JSON.stringify(section)}`)
        return products
      } catch (error) {
        if (before) return before
        throw error
      }
    })
  }

  /** Where many of a shop's newest products are hidden from its catalogue, such as parts of sets, those behind them show. */
  async #ask(section: ProductSection, isFresh: boolean): Promise<Product[]> {
    const size = sectionSize(section.limit) ?? USUAL_SIZE
    const ask = (config: ProductSection, isFresh: boolean) =>
      Services.fetchProductsLayout({ config, lang: this.lang, isFresh })
    const products = await ask(section, isFresh)
    const shown = products.filter(isShownIn('catalog'))
    const isWhole = shown.length > size / 2 || products.length < size
    if (isWhole || (section.page ?? 1) > 1) return shown
    try {
      const more = await ask({ ...section, page: 1, limit: Math.max(size, MOST_PRODUCTS) }, true)
      return more.filter(isShownIn('catalog')).slice(0, size)
    } catch (error) {
      if (shown.length === 0) throw error
      return shown
    }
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

  /** Asks once more for all that the shop hasn't told. */
  retry(): void {
    for (const { section } of this.#shelves.values()) void this.load(section)
  }

  #shelfOf(section: ProductSection, brought?: Product[]): Shelf {
    // Another title makes no other products.
    const key = JSON.stringify({ ...section, name: undefined })
    const known = this.#shelves.get(key)
    if (known) return known
    const isNew = brought !== undefined && !this.#bringsOld
    const before = isNew ? undefined : this.#before.get(key)
    // In another language, what is on its way for the page before is not what this one needs.
    const shelf =
      before?.lang === this.lang ? before : this.#newShelf(section, before?.products.value ?? brought)
    shelf.isOld = !isNew
    this.#shelves.set(key, shelf)
    return shelf
  }

  #newShelf(section: ProductSection, shown: Product[] | undefined): Shelf {
    const products = new Loaded<Product[]>()
    products.value = shown
    return { section, lang: this.lang, products, isOld: true }
  }
}

/** The layout document from the shop's cache brings the first page of a section's products along. */
export function readCachedProducts({ page, data }: JsonRecord): Product[] | undefined {
  const products = (number(page) ?? 1) === 1 ? list(data).filter((item) => item instanceof Product) : []
  const shown = products.filter(isShownIn('catalog'))
  return shown.length > products.length / 2 ? uniqueById(shown) : undefined
}
