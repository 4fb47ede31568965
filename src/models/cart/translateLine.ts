import { AddonsOption } from '@/entities/AddonsOption'
import { extraNow } from '@/entities/CartLine'
import type { Product } from '@/entities/Product'
import type { CartChoice } from './CartPlatform'

type Words = Pick<CartChoice, 'options' | 'addons'>

/**
 * What was chosen, in the words that the shop has for it by now: after a change of language they are others. Options keep
 * their slugs. Extras have none, but keep their places.
 */
export function translateLine({ product: before, options, addons }: CartChoice, now: Product): Words {
  const isTranslated = !wordsOf(now).some((word) => wordsOf(before).includes(word))
  return {
    options: Object.fromEntries(
      Object.entries(options).map(([name, chosen]) => {
        const old = before.attributes.find((attribute) => attribute.name === name)
        const slug = old?.options.find((option) => option.name === chosen)?.slug
        const attribute = old?.slug ? now.attributes.find((one) => one.slug === old.slug) : undefined
        const option = slug ? attribute?.options.find((one) => one.slug === slug) : undefined
        return [attribute?.name ?? name, option?.name ?? chosen]
      }),
    ),
    addons: addons.map((chosen) => {
      const place = before.addOns.findIndex(({ name }) => name === chosen.parent)
      const group = before.addOns[place]
      const next = isTranslated ? now.addOns[place] : undefined
      if (!group || !next) return extraNow(now, chosen) ?? chosen
      // What the shopper has typed stays.
      if (next.isTextAreaType) return new AddonsOption({ ...chosen, parent: next.name })
      return next.options[group.options.findIndex(({ label }) => label === chosen.label)] ?? chosen
    }),
  }
}

/** What the extras of a product are called. */
const wordsOf = ({ addOns }: Product): string[] =>
  addOns.flatMap(({ name, options }) => [name, ...options.map(({ label }) => label)])
