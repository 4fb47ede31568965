import { makeAutoObservable, observableRef } from 'mobx'
import { isRefusal } from '@/common/http/ShopError'
import { isShownIn } from '@/entities/isShownIn'
import type { Product } from '@/entities/Product'
import { PRODUCTS_PER_PAGE, type ProductQuery } from '@/entities/requests'
import { Services } from '@/services/Services'
import type { AppModel } from './AppModel'
import { type ProductFilter, queryOf } from './ProductFilter'
import { Loaded } from './tools/Loaded'
import { PagedList } from './tools/PagedList'
import type { UserModel } from './UserModel'

interface Context {
  app: AppModel
  user: UserModel
}

/** What a vendor says of a new product. */
interface NewProduct {
  name: string
  type: string | undefined
  categoryId: string
  description: string
  regularPrice: number
  salePrice: number | undefined
  /** Addresses of its pictures. */
  imageIds: readonly string[]
}

/** The products of one list, or the parts of a grouped product. Every screen makes its own. */
export class ProductModel {
  readonly list = new PagedList<Product, ProductQuery>({
    load: (query, page, isFresh) => Services.fetchProductsByCategory({ ...query, page, isFresh }),
    isLast: (page) => page.length < PRODUCTS_PER_PAGE,
    isShown: isShownIn('catalog'),
    needsQuery: true,
  })
  /** What is chosen of the list. */
  filter: ProductFilter
  /** The parts of a grouped product that the shop still has. */
  readonly groupedProducts = new Loaded<Product[]>()

  #context: Context

  constructor(context: Context, filter: ProductFilter = {}) {
    this.#context = context
    this.filter = filter
    makeAutoObservable(
      this,
      { list: false, groupedProducts: false, filter: observableRef },
      { autoBind: true },
    )
  }

  /** Starts the list for a filter, which then holds for all its pages. `products` are shown until the first is there. */
  getProductsList(filter: ProductFilter, products?: readonly Product[]): Promise<void> {
    const { app } = this.#context
    this.filter = filter
    return this.list.open({ ...queryOf(filter), lang: app.langCode }, products)
  }

  fetchGroupedProducts({ groupedProducts }: Product): Promise<void> {
    return this.groupedProducts.load(async () => {
      const { langCode: lang } = this.#context.app
      const ask = (id: string) => Services.getProduct(id, { lang }).catch(leaveOut)
      const products = await Promise.all(groupedProducts.map(ask))
      return products.filter((product) => product !== undefined)
    })
  }

  /** The cheapest and the dearest part of a grouped product. */
  get detailPriceRange(): { low: number; high: number } | undefined {
    const prices = (this.groupedProducts.value ?? []).flatMap(({ price, shownTax }) =>
      price === undefined ? [] : price * (1 + shownTax),
    )
    return prices.length > 0 ? { low: Math.min(...prices), high: Math.max(...prices) } : undefined
  }

  /** Sends a vendor's new product to the shop, where it waits as a draft. */
  createProduct(product: NewProduct): Promise<Product> {
    return Services.createProduct(this.#context.user.user?.cookie ?? '', {
      title: product.name,
      product_type: product.type ?? null,
      content: product.description,
      regular_price: product.regularPrice,
      sale_price: product.salePrice ?? null,
      image_ids: product.imageIds,
      categories: [{ id: product.categoryId }],
      status: 'draft',
    })
  }
}

/** A part that the shop no longer has is left out; a lost connection is a failure. */
function leaveOut(error: unknown): undefined {
  if (!isRefusal(error)) throw error
}
