import { serverSettings } from '@/common/config'
import { isRecord, list, number, record, text, type JsonRecord } from '@/common/tools/read'
import type { CartLine } from '@/entities/CartLine'
import { Product } from '@/entities/Product'
import { ProductVariation } from '@/entities/ProductVariation'
import { cartPlatform, type CartChoice } from './CartPlatform'

/** What a change makes of the cart that the device keeps by then. */
type Edit = (kept: unknown) => readonly unknown[]

/** The cart as the device keeps it: a list of additions, of which several may belong to one line. */
export const storedCart = {
  read: (kept: unknown): CartChoice[] => list(kept).flatMap((entry) => readEntry(entry) ?? []),

  write: (choices: readonly CartChoice[]): JsonRecord[] => choices.map(writeEntry),

  add:
    (choice: CartChoice): Edit =>
    (kept) => [...list(kept), writeEntry(choice)],

  /** Before another line, or last when that is gone. */
  insert:
    (line: CartLine, next: CartLine | undefined): Edit =>
    (kept) => {
      const entries = list(kept)
      const before = next ? entries.findIndex((entry) => isOf(next, entry)) : -1
      return entries.toSpliced(before < 0 ? entries.length : before, 0, writeEntry(line))
    },

  /** One entry takes the place of all that the line had. */
  replace:
    (line: CartLine): Edit =>
    (kept) => {
      const [first, ...others] = list(kept).filter((entry) => isOf(line, entry))
      return list(kept).flatMap((entry) =>
        entry === first ? writeEntry(line) : others.includes(entry) ? [] : [entry],
      )
    },

  remove:
    (line: CartLine): Edit =>
    (kept) =>
      list(kept).filter((entry) => !isOf(line, entry)),
}

/** Most entries are of other products, which their id tells before the rest is read. */
function isOf({ key, product }: CartLine, entry: unknown): boolean {
  if (record(record(entry).product).id !== product.id) return false
  const choice = readEntry(entry)
  return choice !== undefined && cartPlatform(serverSettings.type).lineKey(choice) === key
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
