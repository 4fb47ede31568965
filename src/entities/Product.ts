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
  id = ''
  sku?: string
  name = ''
  type?: string
  /** HTML: the long description, or the short one when there is no long one. */
  description?: string
  /** HTML */
  shortDescription?: string
  /** The product's page on the shop's own site. */
  permalink?: string
  /** Where the shop shows it: "visible" (everywhere), "catalog", "search" or "hidden". */
  catalogVisibility?: string

  /** What the product costs now; of a variable product the lowest price. */
  price?: string
  regularPrice?: string
  /** Also set while a sale is only planned: look at `onSale` first. */
  salePrice?: string
  onSale = false
  dateOnSaleFrom?: Date
  dateOnSaleTo?: Date

  inStock = false
  manageStock = false
  /** Pieces in stock; set only when the shop counts them. */
  stockQuantity?: number
  /** None is there, and it can be ordered all the same. */
  backOrdered = false
  /** More than the stock can be ordered. */
  backordersAllowed = false
  minQuantity?: number
  maxQuantity?: number

  averageRating = 0
  ratingCount = 0
  totalSales = 0

  images: readonly string[] = []
  imageFeature?: string
  videoUrl?: string

  /** '0' when the product is in no category. */
  categoryId = '0'
  categories: readonly Category[] = []
  categoryIds: readonly string[] = []
  tags: readonly Tag[] = []

  /** What variations are chosen by. */
  attributes: readonly ProductAttribute[] = []
  /** From an option's slug to its name. */
  attributeSlugMap: Readonly<Record<string, string>> = {}
  /** The choice that the shop preselects; its options are slugs. */
  defaultAttributes: readonly Attribute[] = []
  /** Attributes shown as product information. */
  infors: readonly ProductAttribute[] = []
  variations: readonly ProductVariation[] = []

  addOns: readonly ProductAddons[] = []
  /** The extras chosen for this product on its way into the cart. */
  addonsOptions: readonly AddonsOption[] = []

  /** Ids of the parts of a grouped product. */
  groupedProducts: readonly string[] = []
  /** Where an external product is bought. */
  affiliateUrl?: string
  isDownloadable = false
  /** Addresses of the files of a downloadable product. */
  files: readonly string[] = []
  /** The signed-in shopper has bought it before. */
  isPurchased = false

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

  get isEmptyProduct(): boolean {
    return !this.name && !this.price && !this.imageFeature
  }

  toJson(): JsonRecord {
    return writeStoredProduct(this)
  }
}
