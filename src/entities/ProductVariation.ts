import { filledText, flag, list, number, record, text, withNulls, type JsonRecord } from '@/common/tools/read'
import { Attribute } from './Attribute'
import { readBackorders, readInStock } from './readStock'
import { readShopDate } from './readShopDate'
import { readShopPicture } from './readShopPicture'

/** One variation of a variable product, with its own price, stock and picture. */
export class ProductVariation {
  readonly id: string = ''
  readonly sku?: string
  readonly price?: string
  regularPrice?: string
  readonly salePrice?: string
  readonly dateOnSaleFrom?: Date
  readonly dateOnSaleTo?: Date
  readonly onSale: boolean = false
  readonly inStock: boolean = false
  /** Unset when the shop doesn't count the stock. */
  readonly stockQuantity?: number
  /** The variation has no stock of its own: `stockQuantity` is that of the product, for all such variations together. */
  readonly sharesStock: boolean = false
  /** On backorder: out of stock, but it can still be ordered. */
  readonly backOrdered: boolean = false
  /** Backorders are allowed: more than the stock can be ordered. */
  readonly backordersAllowed: boolean = false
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
      price: text(from.price),
      regularPrice: text(from.regular_price),
      salePrice: text(from.sale_price),
      dateOnSaleFrom: readShopDate(from, 'date_on_sale_from'),
      dateOnSaleTo: readShopDate(from, 'date_on_sale_to'),
      onSale: flag(from.on_sale) ?? false,
      inStock,
      stockQuantity: inStock ? number(from.stock_quantity) : 0,
      sharesStock: from.manage_stock === 'parent',
      ...readBackorders(from),
      imageFeature: readShopPicture(from.image),
      attributes: list(from.attributes).map(Attribute.fromJson),
    })
  }

  static fromLocalJson(json: unknown): ProductVariation {
    const variation = ProductVariation.fromJson(json)
    variation.regularPrice = text(record(json).regularPrice)
    return variation
  }

  /** Whether the variation fits the choices made so far; open choices and "any" values fit. */
  hasSameAttributes(chosen: Readonly<Record<string, string | undefined>>): boolean {
    return this.attributes.every(({ name, option }) => {
      const choice = chosen[name]
      return choice === undefined || choice === option
    })
  }

  toJson(): JsonRecord {
    return withNulls({
      id: this.id,
      sku: this.sku,
      price: this.price,
      regularPrice: this.regularPrice,
      sale_price: this.salePrice,
      date_on_sale_from: this.dateOnSaleFrom?.toISOString(),
      date_on_sale_to: this.dateOnSaleTo?.toISOString(),
      on_sale: this.onSale,
      in_stock: this.inStock,
      stock_quantity: this.stockQuantity,
      manage_stock: this.sharesStock ? 'parent' : undefined,
      backordered: this.backOrdered,
      backorders_allowed: this.backordersAllowed,
      image: { src: this.imageFeature ?? null },
      attributes: this.attributes.map((attribute) => attribute.toJson()),
    })
  }
}
