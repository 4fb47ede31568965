import { AddonsOption } from '@/entities/AddonsOption'
import type { Product } from '@/entities/Product'
import type { ProductAddons } from '@/entities/ProductAddons'

/** The chosen options of one group, by the label of the option or text field. */
type AddonsChoice = Readonly<Record<string, AddonsOption>>

/** The choices by the name of their group. A group that isn't here has the shop's defaults. */
export type SelectedOptions = Readonly<Record<string, AddonsChoice>>

export function choiceIn(group: ProductAddons, selected: SelectedOptions): AddonsChoice {
  return selected[group.name] ?? (group.isTextAreaType ? {} : group.defaultOptions)
}

/** Chooses a radio button, or toggles a checkbox. */
export function toggleOption(
  selected: SelectedOptions,
  group: ProductAddons,
  option: AddonsOption,
): SelectedOptions {
  if (group.isRadioButtonType) return { ...selected, [group.name]: { [option.label]: option } }
  const { [option.label]: held, ...others } = choiceIn(group, selected)
  return { ...selected, [group.name]: held ? others : { ...others, [option.label]: option } }
}

/** "None", for a group of radio buttons that isn't required. */
export function clearGroup(selected: SelectedOptions, group: ProductAddons): SelectedOptions {
  return { ...selected, [group.name]: {} }
}

/** The cart gets the typed text as the label of the option. */
export function typeText(
  selected: SelectedOptions,
  group: ProductAddons,
  { field, text }: { field: string; text: string },
): SelectedOptions {
  const { [field]: _, ...others } = choiceIn(group, selected)
  const typed = text.trim() ? { [field]: new AddonsOption({ parent: group.name, label: text }) } : {}
  return { ...selected, [group.name]: { ...others, ...typed } }
}

/** All chosen add-ons, in the order of the page. */
export function chosenOptions({ addOns }: Product, selected: SelectedOptions): AddonsOption[] {
  return addOns.flatMap((group) => {
    const choice = choiceIn(group, selected)
    return group.options.flatMap((option) => {
      const chosen = choice[option.label]
      // Only a typed text is the shopper's own. What an extra costs may have changed since it was chosen.
      return (group.isTextAreaType ? chosen : chosen && option) ?? []
    })
  })
}
