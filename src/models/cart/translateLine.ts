import { AddonsOption } from '@/entities/AddonsOption'
import { extraNow } from '@/entities/CartLine'
import type { Product } from '@/entities/Product'
import type { CartChoice } from './CartPlatform'

type Words = Pick<CartChoice, 'options' | 'addons'>

/**
 * What was chosen, in the words that the shop has for it by now: after a change of language they are others. Options that
 * many products share keep their slugs. What only this product has keeps its place.
 */
export function translateLine({ product: before, options, addons }: CartChoice, now: Product): Words {
  /** In the same language, what isn't found by its name was renamed or taken away. */
  const inPlaceOf = <Item>(old: Item | undefined, all: readonly Item[] = [], allNow: readonly Item[] = []) =>
    old && before.lang !== now.lang ? allNow[all.indexOf(old)] : undefined

  const translateOption = ([name, chosen]: [string, string]): [string, string] => {
    const attribute = before.attributes.find((one) => one.name === name)
    const option = attribute?.options.find((one) => one.name === chosen)
    const attributeNow =
      now.attributes.find((one) => hasSameSlug(one, attribute)) ??
      inPlaceOf(attribute, before.attributes, now.attributes)
    const isShared = attribute?.slug?.startsWith('pa_')
    const optionNow =
      attributeNow?.options.find((one) => hasSameSlug(one, option)) ??
      (isShared ? undefined : inPlaceOf(option, attribute?.options, attributeNow?.options))
    return [attributeNow?.name ?? name, optionNow?.name ?? chosen]
  }

  const translateExtra = (chosen: AddonsOption): AddonsOption | undefined => {
    const group = before.addOns.find(({ name }) => name === chosen.parent)
    const groupNow = inPlaceOf(group, before.addOns, now.addOns)
    // What the shopper has typed stays.
    if (groupNow?.isTextAreaType) return new AddonsOption({ ...chosen, parent: groupNow.name })
    const option = group?.options.find(({ label }) => label === chosen.label)
    return inPlaceOf(option, group?.options, groupNow?.options)
  }

  return {
    options: Object.fromEntries(Object.entries(options).map(translateOption)),
    addons: addons.map((chosen) => extraNow(now, chosen) ?? translateExtra(chosen) ?? chosen),
  }
}

const hasSameSlug = (one: { slug?: string }, other: { slug?: string } | undefined) =>
  one.slug !== undefined && one.slug === other?.slug
