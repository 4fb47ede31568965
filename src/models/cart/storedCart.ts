import { isRecord, list, number, record, text, type JsonRecord } from '@/common/tools/read'
import { Product } from '@/entities/Product'
import { ProductVariation } from '@/entities/ProductVariation'
import type { CartChoice } from './CartPlatform'

/** The cart as the device keeps it. An entry that can't be read costs that entry. */
export const storedCart = {
  read: (kept: unknown): CartChoice[] => list(kept).flatMap((entry) => readEntry(entry) ?? []),
  write: (choices: readonly CartChoice[]): JsonRecord[] => choices.map(writeEntry),
}

function writeEntry({ product, variation, options, addons, quantity }: CartChoice): JsonRecord {
  return {
    product: { ...product.toJson(), addonsOptions: addons.map((option) => option.toJson()) },
    quantity,
    variation: variation?.toJson() ?? 'null',
    options,
  }
}

function readEntry(entry: unknown): CartChoice | undefined {
  const from = record(entry)
  const product = Product.fromLocalJson(from.product)
  const quantity = number(from.quantity) ?? 0
  if (!product.id || quantity < 1) return undefined
  const options = Object.entries(record(from.options)).map(([name, value]) => [name, text(value) ?? ''])
  return {
    product,
    quantity,
    variation: isRecord(from.variation) ? ProductVariation.fromLocalJson(from.variation) : undefined,
    options: Object.fromEntries(options),
    addons: product.addonsOptions,
  }
}
