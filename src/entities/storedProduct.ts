import { learnPictureSizes, pictureSizes } from '@/common/tools/pictureSizes'
import { flag, number, record, text, texts, type JsonRecord } from '@/common/tools/read'
import {
  dateAt,
  listOf,
  or,
  priceField,
  readFields,
  writeFields,
  type StoredForm,
} from '@/common/tools/storedFields'
import { AddonsOption } from './AddonsOption'
import type { Product } from './Product'
import { ProductAddons } from './ProductAddons'
import { ProductAttribute } from './ProductAttribute'
import { ProductVariation } from './ProductVariation'
import { Store } from './Store'

/**
 * The form in which products wait on the device: in the cart, the wishlist and the recent ones. It holds what
 * those need until the product is read from the shop again.
 */
const form: StoredForm<Product> = {
  id: or(text, ''),
  sku: { read: text },
  name: or(text, ''),
  lang: { read: text },
  type: { read: text },
  description: { read: text },
  shortDescription: false,
  permalink: { read: text },
  catalogVisibility: false,
  isDraft: false,
  price: priceField,
  hasPriceRange: or(flag, false),
  priceNote: false,
  regularPrice: priceField,
  salePrice: priceField,
  onSale: or(flag, false),
  shownTax: or(number, 0),
  includesTax: or(flag, false),
  dateOnSaleFrom: dateAt('date_on_sale_from'),
  dateOnSaleTo: dateAt('date_on_sale_to'),
  inStock: or(flag, false),
  manageStock: or(flag, false),
  stockQuantity: { key: 'stock_quantity', read: number },
  backOrdered: or(flag, false),
  backordersAllowed: or(flag, false),
  minQuantity: { read: number },
  maxQuantity: { read: number },
  averageRating: or(number, 0),
  ratingCount: or(number, 0),
  totalSales: { key: 'total_sales', ...or(number, 0) },
  images: { read: texts },
  imageFeature: { read: text },
  videoUrl: false,
  categoryId: or(text, '0'),
  categories: false,
  categoryIds: false,
  tags: false,
  attributes: listOf(ProductAttribute.fromLocalJson),
  defaultAttributes: false,
  infors: false,
  variations: listOf(ProductVariation.fromLocalJson),
  addOns: listOf(ProductAddons.fromJson),
  addonsOptions: listOf(AddonsOption.fromJson),
  groupedProducts: { read: texts },
  affiliateUrl: { read: text },
  isDownloadable: or(flag, false),
  isVirtual: or(flag, false),
  store: {
    read: (json) => (json ? Store.fromLocalJson(json) : undefined),
    write: (store) => store?.toJson(),
  },
  isVariable: false,
  isEmptyProduct: false,
}

export function writeStoredProduct(product: Product): JsonRecord {
  return { ...writeFields(product, form), srcset: pictureSizes(product.imageFeature) ?? null }
}

export function readStoredProduct(json: unknown): Partial<Product> {
  const product = readFields(json, form)
  learnPictureSizes({ src: product.imageFeature, srcset: record(json).srcset })
  return product
}
