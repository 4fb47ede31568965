import { makeAutoObservable, observableRef } from 'mobx'
import { number, text } from '@/common/tools/read'
import { VendeloNavigate } from '@/routes'
import type { ProductFilter } from '@/services/BaseServices'
import { Services } from '@/services/Services'
import type { AppModel } from './AppModel'
import type { Product } from './entities/Product'
import type { ProductVariation } from './entities/ProductVariation'
import type { LayoutEntry } from './LayoutConfig'
import { Loaded } from './tools/Loaded'
import { PagedList } from './tools/PagedList'
import type { UserModel } from './UserModel'

const pageSize = 20

interface Context {
  app: AppModel
  user: UserModel
}

interface ProductListing {
  cateId?: string
  cateName?: string
  tag?: string
  /** The section of the layout configuration whose products are wanted. */
  config?: LayoutEntry
  showCountdown?: boolean
  /** Milliseconds left of the sale. */
  countdownDuration?: number
}

/** The products of one list, or the choices on one product page. Every screen makes its own. */
export class ProductModel {
  readonly list = new PagedList<Product, ProductFilter>({
    load: (filter, page) => Services.fetchProductsByCategory({ ...filter, page }),
    isLast: (page) => page.length < pageSize,
  })
  productVariation: ProductVariation | undefined = undefined
  /** The parts of a grouped product that the shop still has. */
  readonly groupedProducts = new Loaded<Product[]>()

  #context: Context

  constructor(context: Context) {
    this.#context = context
    makeAutoObservable(
      this,
      { list: false, groupedProducts: false, productVariation: observableRef },
      { autoBind: true },
    )
  }

  /** Opens the list of a category, tag or listing on a page of its own. */
  static showList({
    config = {},
    cateId = text(config.category),
    cateName = text(config.name),
    tag = text(config.tag),
    ...countdown
  }: ProductListing): void {
    void VendeloNavigate.pushNamed('/products', {
      category: cateId,
      title: cateName,
      tag,
      location: text(config.location),
      onSale: config.onSale === true || undefined,
      ...countdown,
    })
  }

  /** Starts the list for a filter, which then holds for all its pages. */
  getProductsList(filter: ProductFilter): Promise<void> {
    const { app, user } = this.#context
    return this.list.open({ ...filter, lang: app.langCode, userId: user.user?.id })
  }

  changeProductVariation(variation: ProductVariation | undefined): void {
    this.productVariation = variation
  }

  fetchGroupedProducts(product: Product): Promise<void> {
    return this.groupedProducts.load(async () => {
      const answers = await Promise.allSettled(product.groupedProducts.map((id) => Services.getProduct(id)))
      const products = answers.flatMap((answer) => (answer.status === 'fulfilled' ? answer.value : []))
      const failure = answers.find((answer) => answer.status === 'rejected')
      if (products.length === 0 && failure) throw failure.reason
      return products
    })
  }

  /** The cheapest and the dearest part of a grouped product. */
  get detailPriceRange(): { low: number; high: number } | undefined {
    const prices = (this.groupedProducts.value ?? []).flatMap(({ price }) => number(price) ?? [])
    return prices.length > 0 ? { low: Math.min(...prices), high: Math.max(...prices) } : undefined
  }
}
