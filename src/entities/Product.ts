import type { JsonRecord } from '@/common/tools/read'
import type { AddonsOption } from './AddonsOption'
import type { Attribute } from './Attribute'
import type { Category } from './Category'
import type { ProductAddons } from './ProductAddons'
import type { ProductAttribute } from './ProductAttribute'
import type { ProductVariation } from './ProductVariation'
import { readShopProduct } from './readShopProduct'
import type { Store } from './Store'
import { readStoredProduct, writeStoredProduct } from './storedProduct'
import type { Tag } from './Tag'

/** What the shop sells, as lists, the product page, the cart and the wishlist pass it around. */
export class Product {
  readonly id: string = ''
  readonly sku?: string
  readonly name: string = ''
  /** In which language the shop was asked for it, where that was said. */
  readonly lang?: string
  readonly type?: string
  /** HTML: the long description, or the short one when there is no long one. */
  readonly description?: string
  /** HTML */
  readonly shortDescription?: string
  /** The product's page on the shop's own site. */
  readonly permalink?: string
  /** Where the shop shows it: "visible" (everywhere), "catalog", "search" or "hidden". */
  catalogVisibility?: string
  /** Only its owner sees it, until it is published. */
  readonly isDraft: boolean = false

  /** What the product costs now; of a variable product the lowest price. */
  readonly price?: number
  /** Its variations, or the parts of a group, cost different amounts. */
  readonly hasPriceRange: boolean = false
  /** HTML: stands behind each price in the shop, such as "incl. VAT". */
  readonly priceNote?: string
  regularPrice?: number
  /** Also set while a sale is only planned: look at `onSale` first. */
  readonly salePrice?: number
  readonly onSale: boolean = false
  /**
   * What shoppers read above these prices, as a part of them: 0.08 for 8 % tax. Below 0 where they read prices without the
   * taxes that these hold. Orders are counted without it.
   */
  readonly shownTax: number = 0
  /** These prices hold the taxes already. */
  readonly includesTax: boolean = false
  readonly dateOnSaleFrom?: Date
  readonly dateOnSaleTo?: Date

  readonly inStock: boolean = false
  readonly manageStock: boolean = false
  /** Pieces in stock; set only when the shop counts them. */
  readonly stockQuantity?: number
  /** On backorder: out of stock, but it can still be ordered. */
  readonly backOrdered: boolean = false
  /** Backorders are allowed: more than the stock can be ordered. */
  readonly backordersAllowed: boolean = false
  minQuantity?: number
  maxQuantity?: number

  readonly averageRating: number = 0
  readonly ratingCount: number = 0
  readonly totalSales: number = 0

  readonly images: readonly string[] = []
  readonly imageFeature?: string
  videoUrl?: string

  /** '0' when the product is in no category. */
  categoryId = '0'
  readonly categories: readonly Category[] = []
  readonly categoryIds: readonly string[] = []
  readonly tags: readonly Tag[] = []

  /** What variations are chosen by. */
  readonly attributes: readonly ProductAttribute[] = []
  /** The choice that the shop preselects; options that products share are told by their slugs. */
  readonly defaultAttributes: readonly Attribute[] = []
  /** Attributes shown as product information. */
  readonly infors: readonly ProductAttribute[] = []
  readonly variations: readonly ProductVariation[] = []

  addOns: readonly ProductAddons[] = []
  /** The extras chosen for this product on its way into the cart. */
  addonsOptions: readonly AddonsOption[] = []

  /** Ids of the parts of a grouped product. */
  readonly groupedProducts: readonly string[] = []
  /** Where an external product is bought. */
  readonly affiliateUrl?: string
  readonly isDownloadable: boolean = false
  /** A service or a file: there is nothing to ship. Variations say it for themselves. */
  readonly isVirtual: boolean = false

  store?: Store

  constructor(fields: Partial<Product> = {}) {
    Object.assign(this, fields)
  }

  /** A product as the shop's API sends it, in version 2 or 3. */
  static fromJson(json: unknown): Product {
    return new Product(readShopProduct(json))
  }

  static fromLocalJson(json: unknown): Product {
    return new Product(readStoredProduct(json))
  }

  /** Stands in a list for a product that is still loading. */
  static empty(id: string): Product {
    return new Product({ id })
  }

  /** Sold by its variations. Plugins add kinds of their own, such as "variable-subscription". */
  get isVariable(): boolean {
    return this.type?.startsWith('variable') ?? false
  }

  get isEmptyProduct(): boolean {
    return !this.name && this.price === undefined && !this.imageFeature
  }

  toJson(): JsonRecord {
    return writeStoredProduct(this)
  }
}
