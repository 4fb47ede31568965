import { isRecord, list, number, record, text } from '@/common/tools/read'
import { AddonsOption } from '@/entities/AddonsOption'
import { extraNow } from '@/entities/CartLine'
import { Product } from '@/entities/Product'
import { ProductVariation } from '@/entities/ProductVariation'
import type { CartChoice } from './CartPlatform'

/**
 * What is in the website's cart. A shop that doesn't tell the options and extras has them from the line of `known` with the
 * same goods, each line once.
 */
export function readWebsiteLines(entries: readonly unknown[], known: readonly CartChoice[]): CartChoice[] {
  const left = [...known]
  return entries.map(record).flatMap((entry) => {
    const product = Product.fromJson(entry.product)
    const variation = isRecord(entry.variation) ? ProductVariation.fromJson(entry.variation) : undefined
    const quantity = number(entry.quantity) ?? 0
    // Bookings are made and paid for on the website.
    if (!product.id || quantity < 1 || product.type === 'booking') return []
    const same = left.findIndex(
      (line) => line.product.id === product.id && line.variation?.id === variation?.id,
    )
    const [line] = same < 0 ? [] : left.splice(same, 1)
    const isTold = Array.isArray(entry.choices)
    const { options, addons } = line && !isTold ? line : readChoices(entry.choices, { product, variation })
    return { product, quantity, variation, options, addons }
  })
}

/** Options and extras by the names that shoppers read. That of an extra may have its price behind it. */
function readChoices(choices: unknown, { product, variation }: Pick<CartChoice, 'product' | 'variation'>) {
  const chosen = list(choices)
    .map(record)
    .map(({ name, value }) => [text(name) ?? '', text(value) ?? ''] as const)
  const ofVariation = variation?.attributes.map(({ name, option = '' }) => [name, option] as const) ?? []
  const isOption = ([name]: readonly [string, string]) => product.attributes.some((one) => one.name === name)
  return {
    options: Object.fromEntries([...ofVariation, ...chosen.filter(isOption)]),
    addons: product.addOns.flatMap(({ name: parent }) =>
      chosen
        .filter(([name]) => name === parent || name.startsWith(`${parent} (`))
        .flatMap(([, label]) => extraNow(product, new AddonsOption({ parent, label })) ?? []),
    ),
  }
}
