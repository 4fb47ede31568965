import {
  date,
  flag,
  list,
  number,
  record,
  text,
  texts,
  withNulls,
  type JsonRecord,
} from '@/common/tools/read'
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
export function writeStoredProduct(product: Product): JsonRecord {
  return withNulls({
    id: product.id,
    sku: product.sku,
    name: product.name,
    description: product.description,
    permalink: product.permalink,
    price: product.price,
    regularPrice: product.regularPrice,
    salePrice: product.salePrice,
    onSale: product.onSale,
    inStock: product.inStock,
    averageRating: product.averageRating,
    ratingCount: product.ratingCount,
    total_sales: product.totalSales,
    date_on_sale_from: product.dateOnSaleFrom?.toISOString(),
    date_on_sale_to: product.dateOnSaleTo?.toISOString(),
    images: product.images,
    imageFeature: product.imageFeature,
    attributes: product.attributes.map((attribute) => attribute.toJson()),
    addOns: product.addOns.map((group) => group.toJson()),
    addonsOptions: product.addonsOptions.map((option) => option.toJson()),
    categoryId: product.categoryId,
    stock_quantity: product.stockQuantity,
    manageStock: product.manageStock,
    backOrdered: product.backOrdered,
    backordersAllowed: product.backordersAllowed,
    minQuantity: product.minQuantity,
    maxQuantity: product.maxQuantity,
    store: product.store?.toJson(),
    variations: product.variations.map((variation) => variation.toJson()),
    groupedProducts: product.groupedProducts,
    affiliateUrl: product.affiliateUrl,
    files: product.files,
    isPurchased: product.isPurchased,
    isDownloadable: product.isDownloadable,
    type: product.type,
  })
}

export function readStoredProduct(json: unknown): Partial<Product> {
  const from = record(json)
  return {
    id: text(from.id) ?? '',
    sku: text(from.sku),
    name: text(from.name) ?? '',
    description: text(from.description),
    permalink: text(from.permalink),
    price: text(from.price),
    regularPrice: text(from.regularPrice),
    salePrice: text(from.salePrice),
    onSale: flag(from.onSale) ?? false,
    inStock: flag(from.inStock) ?? false,
    averageRating: number(from.averageRating) ?? 0,
    ratingCount: number(from.ratingCount) ?? 0,
    totalSales: number(from.total_sales) ?? 0,
    dateOnSaleFrom: date(from.date_on_sale_from),
    dateOnSaleTo: date(from.date_on_sale_to),
    images: texts(from.images),
    imageFeature: text(from.imageFeature),
    attributes: list(from.attributes).map(ProductAttribute.fromLocalJson),
    addOns: list(from.addOns).map(ProductAddons.fromJson),
    addonsOptions: list(from.addonsOptions).map(AddonsOption.fromJson),
    categoryId: text(from.categoryId) ?? '0',
    stockQuantity: number(from.stock_quantity),
    manageStock: flag(from.manageStock) ?? false,
    backOrdered: flag(from.backOrdered) ?? false,
    backordersAllowed: flag(from.backordersAllowed) ?? false,
    minQuantity: number(from.minQuantity),
    maxQuantity: number(from.maxQuantity),
    store: from.store ? Store.fromLocalJson(from.store) : undefined,
    variations: list(from.variations).map(ProductVariation.fromLocalJson),
    groupedProducts: texts(from.groupedProducts),
    affiliateUrl: text(from.affiliateUrl),
    files: texts(from.files),
    isPurchased: flag(from.isPurchased) ?? false,
    isDownloadable: flag(from.isDownloadable) ?? false,
    type: text(from.type),
  }
}
