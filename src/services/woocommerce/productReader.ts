import { record, text } from '@/common/tools/read'
import { Product } from '@/entities/Product'
import type { Store } from '@/entities/Store'

/** Reads the vendor's store that a marketplace sends with a product. */
export type ReadStore = (json: unknown) => Store

export interface ProductReader {
  readProduct(json: unknown): Product
  /** The products of a list as the app shows them, marked with the category they were asked for. */
  readProducts(rows: readonly unknown[], categoryId?: unknown): Product[]
}

export function productReader(readStore?: ReadStore): ProductReader {
  function readProduct(json: unknown): Product {
    const product = Product.fromJson(json)
    const store = readStore?.(record(json).store)
    if (store?.id) product.store = store
    return product
  }

  return {
    readProduct,
    readProducts(rows, categoryId) {
      const category = text(categoryId)
      const products = rows.map(readProduct)
      if (category) for (const product of products) product.categoryId = category
      return products
    },
  }
}
