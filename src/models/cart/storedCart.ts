import { localStorageKeys } from '@/common/config'
import { printLog } from '@/common/log'
import { store } from '@/common/storage'
import { isRecord, list, number, record, text, type JsonRecord } from '@/common/tools/read'
import type { CartLine } from '@/models/entities/CartLine'
import { Product } from '@/models/entities/Product'
import { ProductVariation } from '@/models/entities/ProductVariation'
import type { CartChoice } from './CartPlatform'

/**
 * The cart on the device: a list of additions, of which several may belong to one line. Each change reads the
 * list afresh, since another window may have changed it.
 */
type Entries = readonly unknown[]

const vendelo = store('vendelo')

function change(edit: (entries: Entries) => Entries | undefined): void {
  vendelo
    .update(localStorageKeys.cart, (stored) => edit(list(stored)))
    .catch((error) => printLog(`[cart] not stored: ${String(error)}`))
}

export const storedCart = {
  async load(): Promise<CartChoice[]> {
    return list(await vendelo.get(localStorageKeys.cart)).flatMap((entry) => readEntry(entry) ?? [])
  },
  add(choice: CartChoice): void {
    change((entries) => [...entries, writeEntry(choice)])
  },
  /** Before the entries of the line that `isNext` finds, or last. */
  insert(line: CartLine, isNext: (choice: CartChoice) => boolean): void {
    change((entries) => {
      const before = entries.findIndex((entry) => belongs(entry, isNext))
      return entries.toSpliced(before < 0 ? entries.length : before, 0, writeEntry(line))
    })
  },
  /** Puts one entry in the place of those that `isLine` finds. */
  replace(line: CartLine, isLine: (choice: CartChoice) => boolean): void {
    change((entries) => {
      const isOld = entries.map((entry) => belongs(entry, isLine))
      const first = isOld.indexOf(true)
      return entries
        .map((entry, index) => (index === first ? writeEntry(line) : entry))
        .filter((_, index) => index === first || !isOld[index])
    })
  },
  remove(isLine: (choice: CartChoice) => boolean): void {
    change((entries) => entries.filter((entry) => !belongs(entry, isLine)))
  },
  set(choices: readonly CartChoice[]): void {
    change(() => (choices.length > 0 ? choices.map(writeEntry) : undefined))
  },
  /** Calls when another window of the app has changed the cart. */
  watch(listener: () => void): void {
    vendelo.watch(localStorageKeys.cart, listener)
  },
}

function belongs(entry: unknown, isLine: (choice: CartChoice) => boolean): boolean {
  const choice = readEntry(entry)
  return choice !== undefined && isLine(choice)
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
