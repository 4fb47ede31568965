import { createContext, useContext, useEffect } from 'react'
import { list, number, type JsonRecord } from '@/common/tools/read'
import { Product } from '@/entities/Product'
import type { ProductSection } from '@/entities/ProductSection'
import type { Models } from '@/models/Models'
import { Loaded } from '@/models/tools/Loaded'
import { uniqueById } from '@/models/tools/uniqueById'
import { Services } from '@/services/Services'

/** The products of all sections of the home page. Sections that want the same products share one request. */
export class HomeProducts {
  #models: Pick<Models, 'app'>
  #requests = new Map<string, { readonly section: ProductSection; readonly products: Loaded<Product[]> }>()

  constructor(models: Pick<Models, 'app'>) {
    this.#models = models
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
  load(section: ProductSection): void {
    const products = this.of(section)
    if (products.value || products.isLoading) return
    const { app } = this.#models
    const request = { config: section, lang: app.langCode }
    void products.load(async () => uniqueById(await Services.fetchProductsLayout(request)))
  }

  /** Retries the requests that failed. */
  retry(): void {
    for (const { section, products } of this.#requests.values())
      if (products.error !== undefined) this.load(section)
  }
}

/** The layout document from the shop's cache brings the first page of a section's products along. */
export function readCachedProducts({ page, data }: JsonRecord): Product[] | undefined {
  const products = (number(page) ?? 1) === 1 ? list(data).filter((item) => item instanceof Product) : []
  return products.length > 0 ? uniqueById(products) : undefined
}

export const HomeProductsContext = createContext<HomeProducts | undefined>(undefined)

/** The products of a section. They start to load when the section is first rendered. */
export function useSectionProducts(section: ProductSection, cached?: Product[]): Loaded<Product[]> {
  const home = useContext(HomeProductsContext)
  if (!home) throw new Error('A section with products needs a HomeProductsContext above it')
  useEffect(() => home.load(section), [home, section])
  return home.of(section, cached)
}
