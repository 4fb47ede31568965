import { createContext, useContext, useEffect } from 'react'
import { flag, list, number, text } from '@/common/tools/read'
import { Product } from '@/entities/Product'
import type { ProductSection } from '@/entities/requests'
import type { LayoutEntry } from '@/models/LayoutConfig'
import type { Models } from '@/models/Models'
import { Loaded } from '@/models/tools/Loaded'
import { uniqueById } from '@/models/tools/uniqueById'
import { Services } from '@/services/Services'

/** The products of the home page's sections. What has loaded stays for as long as the layout names the section. */
export class HomeProducts {
  #models: Pick<Models, 'app' | 'user'>
  #sections = new Map<LayoutEntry, Loaded<Product[]>>()

  constructor(models: Pick<Models, 'app' | 'user'>) {
    this.#models = models
  }

  of(entry: LayoutEntry): Loaded<Product[]> {
    const known = this.#sections.get(entry)
    if (known) return known
    const products = new Loaded<Product[]>()
    products.value = broughtProducts(entry)
    this.#sections.set(entry, products)
    return products
  }

  /** Asks the shop, unless it has answered or is about to. */
  load(entry: LayoutEntry): void {
    const products = this.of(entry)
    if (products.value || products.isLoading) return
    const { app, user } = this.#models
    const request = { config: productSection(entry), lang: app.langCode, userId: user.user?.id }
    void products.load(async () => uniqueById(await Services.fetchProductsLayout(request)))
  }

  /** Tries again what failed; the rest stays as it is. */
  retry(): void {
    for (const [entry, products] of this.#sections) if (products.error !== undefined) this.load(entry)
  }
}

/** The first page comes along with the layout that the shop keeps ready. */
function broughtProducts({ page, data }: LayoutEntry): Product[] | undefined {
  const products = (number(page) ?? 1) === 1 ? list(data).filter((item) => item instanceof Product) : []
  return products.length > 0 ? uniqueById(products) : undefined
}

/** What an entry of the layout says about its products. Flags that are off would ask for the opposite. */
function productSection({
  layout,
  category,
  tag,
  featured,
  onSale,
  page,
  limit,
}: LayoutEntry): ProductSection {
  return {
    layout: text(layout),
    category: text(category),
    tag: text(tag),
    featured: flag(featured) || undefined,
    onSale: layout === 'saleOff' || flag(onSale) || undefined,
    page: number(page),
    limit: number(limit),
  }
}

export const HomeProductsContext = createContext<HomeProducts | undefined>(undefined)

/** The products of a section, which start to load when it first shows. */
export function useSectionProducts(entry: LayoutEntry): Loaded<Product[]> {
  const home = useContext(HomeProductsContext)
  if (!home) throw new Error('No home page above this section')
  useEffect(() => home.load(entry), [home, entry])
  return home.of(entry)
}
