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
  // In the same language, what is no longer there was renamed or taken away.
  const isTranslated = before.lang !== now.lang
  const inPlaceOf = <Item>(
    old: readonly Item[],
    wasChosen: (item: Item) => boolean,
    items: readonly Item[],
  ) => (isTranslated ? items[old.findIndex(wasChosen)] : undefined)

  const translateOption = ([name, chosen]: [string, string]): [string, string] => {
    const isChosen = (one: { name: string }) => one.name === chosen
    const old = before.attributes.find((attribute) => attribute.name === name)
    if (!old) return [name, chosen]
    const attribute =
      now.attributes.find(({ slug }) => slug && slug === old.slug) ??
      inPlaceOf(before.attributes, (one) => one === old, now.attributes)
    if (!attribute) return [name, chosen]
    const slug = old.options.find(isChosen)?.slug
    const option =
      attribute.options.find((one) => slug && one.slug === slug) ??
      (attribute.slug?.startsWith('pa_') ? undefined : inPlaceOf(old.options, isChosen, attribute.options))
    return [attribute.name, option?.name ?? chosen]
  }

  const translateExtra = (chosen: AddonsOption): AddonsOption | undefined => {
    const isChosen = ({ name }: { name: string }) => name === chosen.parent
    const group = inPlaceOf(before.addOns, isChosen, now.addOns)
    // What the shopper has typed stays.
    if (group?.isTextAreaType) return new AddonsOption({ ...chosen, parent: group.name })
    const old = before.addOns.find(isChosen)?.options ?? []
    return inPlaceOf(old, ({ label }) => label === chosen.label, group?.options ?? [])
  }

  return {
    options: Object.fromEntries(Object.entries(options).map(translateOption)),
    addons: addons.map((chosen) => extraNow(now, chosen) ?? translateExtra(chosen) ?? chosen),
  }
}
