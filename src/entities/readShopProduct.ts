import { plainText } from '@/common/tools/decodeText'
import {
  filledText,
  flag,
  isRecord,
  list,
  money,
  number,
  record,
  text,
  texts,
  type JsonRecord,
} from '@/common/tools/read'
import { Attribute } from './Attribute'
import { Category } from './Category'
import type { Product } from './Product'
import { ProductAddons } from './ProductAddons'
import { ProductAttribute } from './ProductAttribute'
import { readShopDate } from './readShopDate'
import { readShopPicture } from './readShopPicture'
import { readHasRange, readPriceBefore, readPriceNote, readShownTax } from './readShownTax'
import { readBackorders, readInStock } from './readStock'
import { Tag } from './Tag'

/** The fields of a product of the shop's API, version 2 or 3, with the companion plugin's additions. */
export function readShopProduct(json: unknown): Partial<Product> {
  const from = record(json)
  const categories = list(from.categories)
  const images = list(from.images).flatMap((image) => readShopPicture(image) ?? [])
  const manageStock = flag(from.manage_stock) ?? false
  return {
    id: text(from.id) ?? '',
    sku: filledText(from.sku),
    name: plainText(text(from.name) ?? ''),
    type: text(from.type),
    description: filledText(from.description) ?? text(from.short_description),
    shortDescription: text(from.short_description),
    permalink: filledText(from.permalink),
    catalogVisibility: filledText(from.catalog_visibility),
    isDraft: !/^publish(ed)?$/.test(text(from.status) ?? 'publish'),

    price: money(from.price),
    hasPriceRange: readHasRange(from),
    priceNote: readPriceNote(from),
    regularPrice: money(from.regular_price) ?? readPriceBefore(from),
    salePrice: money(from.sale_price),
    onSale: readOnSale(from),
    shownTax: readShownTax(from),
    includesTax: flag(from.prices_include_tax) ?? false,
    dateOnSaleFrom: readShopDate(from, 'date_on_sale_from'),
    dateOnSaleTo: readShopDate(from, 'date_on_sale_to'),

    inStock: readInStock(from),
    manageStock,
    stockQuantity: manageStock ? number(from.stock_quantity) : undefined,
    ...readBackorders(from),

    averageRating: number(from.average_rating) ?? 0,
    ratingCount: number(from.rating_count) ?? 0,
    totalSales: number(from.total_sales) ?? 0,

    images,
    imageFeature: images[0],

    categoryId: text(record(categories[0]).id) ?? '0',
    categories: categories.map(Category.fromJson).filter(({ id }) => id),
    categoryIds: texts(from.category_ids),
    tags: list(from.tags)
      .map(Tag.fromJson)
      .filter(({ id }) => id),

    ...readAttributes(from),
    defaultAttributes: list(from.default_attributes).map(Attribute.fromJson),

    groupedProducts: texts(from.grouped_products),
    affiliateUrl: filledText(from.external_url),
    isDownloadable: flag(from.downloadable) ?? false,
    isVirtual: flag(from.virtual) ?? false,

    ...readMetaData(from.meta_data),
    ...(flag(from.sold_individually) && { maxQuantity: 1 }),
  }
}

/** Whether a sale is on: a product with variations has the shop's flag for it, any other is told by its prices. */
function readOnSale(from: JsonRecord): boolean {
  if (text(from.type)?.startsWith('variable')) return flag(from.on_sale) ?? false
  const price = money(from.price)
  const regularPrice = money(from.regular_price)
  return price !== undefined && regularPrice !== undefined && regularPrice > price
}

function readAttributes(from: JsonRecord): Pick<Product, 'infors' | 'attributes'> {
  const plain = list(from.attributes).map(record)
  const infors = plain.filter(({ visible }) => flag(visible) ?? true).map(ProductAttribute.fromLocalJson)
  const isChosen = (attribute: unknown) => flag(record(attribute).variation)
  // Only the companion plugin tells the slugs and the pictures of options.
  if (!Array.isArray(from.attributesData)) {
    return { infors, attributes: plain.filter(isChosen).map(ProductAttribute.fromLocalJson) }
  }
  const attributes = from.attributesData.filter(isChosen).map(ProductAttribute.fromJson)
  for (const attribute of attributes.filter(({ options }) => options.length === 0)) {
    const name = attribute.name.toLowerCase()
    attribute.options = infors.find((info) => name && info.name.toLowerCase() === name)?.options ?? []
  }
  return { infors, attributes }
}

/** Plugins of the shop keep their data in a list of keys and values. `docs/storefront-key.php` lets these keys through. */
function readMetaData(metaData: unknown): Partial<Product> {
  const fields: Partial<Product> = {}
  for (const { key, value } of list(metaData).map(record)) {
    if (key === '_video_url' || key === '_woofv_video_embed') {
      fields.videoUrl ??= filledText(isRecord(value) ? value.url : value)
    } else if (key === '_minmax_product_max_quantity') {
      fields.maxQuantity = number(value) || undefined
    } else if (key === '_minmax_product_min_quantity') {
      fields.minQuantity = number(value) || undefined
    } else if (key === '_product_addons') {
      fields.addOns = list(value).map(ProductAddons.fromJson)
    }
  }
  return fields
}
