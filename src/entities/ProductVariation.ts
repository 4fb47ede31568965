import { filledText, flag, list, money, number, record, text, type JsonRecord } from '@/common/tools/read'
import {
  dateAt,
  listOf,
  or,
  priceField,
  readFields,
  writeFields,
  type StoredForm,
} from '@/common/tools/storedFields'
import { Attribute } from './Attribute'
import { readShopDate } from './readShopDate'
import { pictureAt, readShopPicture } from './readShopPicture'
import { readBackorders, readInStock } from './readStock'

/** One variation of a variable product, with its own price, stock and picture. */
export class ProductVariation {
  readonly id: string = ''
  readonly sku?: string
  readonly price?: number
  readonly regularPrice?: number
  readonly salePrice?: number
  readonly dateOnSaleFrom?: Date
  readonly dateOnSaleTo?: Date
  readonly onSale: boolean = false
  /** As of the product. */
  readonly shownTax: number = 0
  readonly inStock: boolean = false
  /** Unset when the shop doesn't count the stock. */
  readonly stockQuantity?: number
  /** The variation has no stock of its own: `stockQuantity` is that of the product, for all such variations together. */
  readonly sharesStock: boolean = false
  /** On backorder: out of stock, but it can still be ordered. */
  readonly backOrdered: boolean = false
  /** Backorders are allowed: more than the stock can be ordered. */
  readonly backordersAllowed: boolean = false
  /** There is nothing to ship. */
  readonly isVirtual: boolean = false
  readonly imageFeature?: string
  /** What defines the variation; an attribute that isn't listed may have any value. */
  readonly attributes: readonly Attribute[] = []

  constructor(fields: Partial<ProductVariation> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): ProductVariation {
    const from = record(json)
    const inStock = readInStock(from)
    return new ProductVariation({
      id: text(from.id) ?? '',
      sku: filledText(from.sku),
      price: money(from.price),
      regularPrice: money(from.regular_price),
      salePrice: money(from.sale_price),
      dateOnSaleFrom: readShopDate(from, 'date_on_sale_from'),
      dateOnSaleTo: readShopDate(from, 'date_on_sale_to'),
      onSale: flag(from.on_sale) ?? false,
      inStock,
      stockQuantity: inStock ? number(from.stock_quantity) : 0,
      sharesStock: from.manage_stock === 'parent',
      ...readBackorders(from),
      isVirtual: flag(from.virtual) ?? false,
      imageFeature: readShopPicture(from.image),
      attributes: readAttributes(from),
    })
  }

  static fromLocalJson(json: unknown): ProductVariation {
    return new ProductVariation(readFields(json, form))
  }

  /** Whether the variation fits the choices made so far; open choices and "any" values fit. */
  hasSameAttributes(chosen: Readonly<Record<string, string | undefined>>): boolean {
    return this.attributes.every(({ name, option }) => {
      const choice = chosen[name]
      return choice === undefined || choice === option
    })
  }

  toJson(): JsonRecord {
    return writeFields(this, form)
  }
}

/** Only the variation's link tells the slugs of its options, in the same order: "?attribute_pa_color=weis". */
function readAttributes({ attributes, permalink }: JsonRecord): Attribute[] {
  const slugs = [...new URLSearchParams(text(permalink)?.split('?')[1])].flatMap(([key, slug]) =>
    key.startsWith('attribute_') ? slug : [],
  )
  const rows = list(attributes)
  return rows.map((json, index) => {
    const optionSlug = slugs.length === rows.length ? slugs[index] : undefined
    return new Attribute({ ...Attribute.fromJson(json), slug: text(record(json).slug), optionSlug })
  })
}

const form: StoredForm<ProductVariation> = {
  id: or(text, ''),
  sku: { read: filledText },
  price: priceField,
  regularPrice: priceField,
  salePrice: { key: 'sale_price', ...priceField },
  dateOnSaleFrom: dateAt('date_on_sale_from'),
  dateOnSaleTo: dateAt('date_on_sale_to'),
  onSale: { key: 'on_sale', ...or(flag, false) },
  shownTax: or(number, 0),
  inStock: { key: 'in_stock', ...or(flag, false) },
  stockQuantity: { key: 'stock_quantity', read: number },
  isVirtual: or(flag, false),
  sharesStock: {
    key: 'manage_stock',
    read: (json) => json === 'parent',
    write: (isShared) => (isShared ? 'parent' : null),
  },
  backOrdered: { key: 'backordered', ...or(flag, false) },
  backordersAllowed: { key: 'backorders_allowed', ...or(flag, false) },
  imageFeature: pictureAt('image'),
  attributes: listOf(Attribute.fromJson),
}
