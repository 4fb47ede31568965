import { AddonsOption } from '@/entities/AddonsOption'
import type { Product } from '@/entities/Product'
import type { ProductAddons } from '@/entities/ProductAddons'

/** What was chosen in a group, by the label of the option or of the text field. */
type GroupChoice = Readonly<Record<string, AddonsOption>>

/** The choice in each group of extras, by the group's name. A group left alone has what the shop presets. */
export type SelectedOptions = Readonly<Record<string, GroupChoice>>

export function choiceIn(group: ProductAddons, selected: SelectedOptions): GroupChoice {
  return selected[group.name] ?? (group.isTextAreaType ? {} : group.defaultOptions)
}

/** Chooses one of several, or ticks one of many; ticked again it is off. */
export function toggleOption(
  selected: SelectedOptions,
  group: ProductAddons,
  option: AddonsOption,
): SelectedOptions {
  if (group.isRadioButtonType) return { ...selected, [group.name]: { [option.label]: option } }
  const { [option.label]: held, ...others } = choiceIn(group, selected)
  return { ...selected, [group.name]: held ? others : { ...others, [option.label]: option } }
}

/** Takes back the one choice of a group that wants none. */
export function clearGroup(selected: SelectedOptions, group: ProductAddons): SelectedOptions {
  return { ...selected, [group.name]: {} }
}

/** What the shopper typed is the label that goes into the cart. */
export function typeText(
  selected: SelectedOptions,
  group: ProductAddons,
  { field, text }: { field: string; text: string },
): SelectedOptions {
  const { [field]: _, ...others } = choiceIn(group, selected)
  const typed = text.trim() ? { [field]: new AddonsOption({ parent: group.name, label: text }) } : {}
  return { ...selected, [group.name]: { ...others, ...typed } }
}

/** All chosen extras, in the order in which the page shows them. */
export function chosenOptions({ addOns }: Product, selected: SelectedOptions): AddonsOption[] {
  return addOns.flatMap((group) => {
    const choice = choiceIn(group, selected)
    return group.options.flatMap(({ label }) => choice[label] ?? [])
  })
}
