import { plainText } from '@/common/tools/decodeText'
import { filledText, list, money, number, record, text, type JsonRecord } from '@/common/tools/read'
import { or, readFields, writeFields, type StoredForm } from '@/common/tools/storedFields'
import { pictureAt, readShopPicture } from './readShopPicture'

/** One line of an order. */
export class ProductItem {
  readonly id: string = ''
  readonly productId: string = ''
  readonly variationId?: string
  readonly name: string = ''
  readonly quantity: number = 0
  readonly total: number = 0
  readonly featuredImage?: string
  /** What was chosen for the product, in one text. */
  addonsOptions?: string

  constructor(fields: Partial<ProductItem> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): ProductItem {
    const from = record(json)
    return new ProductItem({
      id: text(from.id) ?? '',
      productId: text(from.product_id) ?? '',
      // The name of a variation repeats what was chosen.
      name: plainText(filledText(from.parent_name) ?? text(from.name) ?? ''),
      variationId: text(from.variation_id),
      quantity: number(from.quantity) ?? 0,
      total: money(from.total) ?? 0,
      featuredImage:
        readShopPicture(list(record(from.product_data).images)[0]) ??
        filledText(from.featured_image) ??
        readShopPicture(from.image),
      addonsOptions: readChoices(from.meta_data),
    })
  }

  static fromLocalJson(json: unknown): ProductItem {
    return new ProductItem(readFields(json, form))
  }

  toJson(): JsonRecord {
    return writeFields(this, form)
  }
}

const form: StoredForm<ProductItem> = {
  id: false,
  productId: { key: 'product_id', ...or(text, '') },
  variationId: false,
  name: or(text, ''),
  quantity: or(number, 0),
  total: { ...or(money, 0), write: String },
  featuredImage: pictureAt('featured_image'),
  addonsOptions: false,
}

/** Entries whose key begins with "_" are the shop's own book-keeping. */
function readChoices(metaData: unknown): string | undefined {
  const choices = list(metaData)
    .map(record)
    .filter(({ key }) => !text(key)?.startsWith('_'))
    .flatMap(readChoice)
  return choices.length > 0 ? plainText(choices.join(', ')) : undefined
}

/** "M" says enough. "1" doesn't, as for the pieces on backorder, unless it is an option that the shop's products share. */
function readChoice({ key, value, display_key: name, display_value: shown }: JsonRecord): string | [] {
  const choice = filledText(shown) ?? filledText(value)
  const isPlain = !/^\d+$/.test(choice ?? '') || text(key)?.startsWith('pa_')
  return (isPlain ? choice : `${text(name) ?? text(key)}: ${choice}`) ?? []
}
