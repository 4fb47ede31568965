import { advancedSettings, productDetailSettings } from '@/common/config'
import type { Product } from '@/entities/Product'
import type { ProductAttribute } from '@/entities/ProductAttribute'
import type { ProductVariation } from '@/entities/ProductVariation'

/** The chosen option of each attribute, by the attribute's name. An open attribute has none. */
type Selection = Readonly<Record<string, string | undefined>>

export interface VariationChoice {
  readonly selection: Selection
  /** What the selection stands for; none when there is no such variation. */
  readonly variation?: ProductVariation | undefined
}

export type OptionState = 'available' | 'soldOut' | 'invalid'

type Variations = readonly ProductVariation[]

/** What is chosen when the page opens: the shop's preset, or else a variation at the price that lists show. */
export function startChoice(product: Product, variations: Variations): VariationChoice {
  const selection = product.defaultAttributes.length > 0 ? preset(product) : cheapest(product, variations)
  return { selection, variation: fitting(variations, selection)[0] }
}

/** Choices that leave no variation with the new one give way, and open ones follow from the variation found. */
export function chooseOption(
  { selection }: VariationChoice,
  [name, option]: readonly [name: string, option: string],
  variations: Variations,
): VariationChoice {
  const isUndone = productDetailSettings.hideInvalidAttributes && selection[name] === option
  const wanted = { ...selection, [name]: isUndone ? undefined : option }
  return fillOpen(isValidProductVariation(variations, wanted) ? wanted : { [name]: option }, variations)
}

/** Whether there is a variation with these options that the shop shows. */
function isValidProductVariation(variations: Variations, selection: Selection): boolean {
  return variations.some(
    (variation) =>
      variation.hasSameAttributes(selection) && (variation.inStock || !advancedSettings.hideOutOfStock),
  )
}

/** Whether an option goes with the other choices, and whether there is any left of what they make. */
export function optionState(
  variations: Variations,
  selection: Selection,
  [name, option]: readonly [name: string, option: string],
): OptionState {
  const wanted = { ...selection, [name]: option }
  if (!isValidProductVariation(variations, wanted)) return 'invalid'
  const isThere = variations.some((variation) => variation.inStock && variation.hasSameAttributes(wanted))
  return isThere ? 'available' : 'soldOut'
}

/** The variation's own picture, or the swatch of the chosen option where all variations share a picture. */
export function pictureOf(
  { variation }: VariationChoice,
  [name, option]: readonly [name: string, option: string],
  { attributes, variations = [] }: { attributes: readonly ProductAttribute[]; variations?: Variations },
): string | undefined {
  const own = variation?.imageFeature
  if (variations.some(({ imageFeature }) => imageFeature !== own)) return own
  const swatch = attributes
    .find((attribute) => attribute.name === name)
    ?.options.find((other) => other.name === option)?.description
  return swatch?.includes('http') ? swatch : own
}

function fillOpen(selection: Selection, variations: Variations): VariationChoice {
  const variation = fitting(variations, selection).at(-1)
  return { selection: { ...optionsOf(variation), ...selection }, variation }
}

/** The preset names options by their slugs; those of a single product have none. */
function preset({ defaultAttributes, attributeSlugMap }: Product): Selection {
  return Object.fromEntries(
    defaultAttributes.map(({ name, option }) => [name, option && (attributeSlugMap[option] ?? option)]),
  )
}

function cheapest({ price }: Product, variations: Variations): Selection {
  const atPrice = variations.filter((variation) => variation.price === price)
  return { ...optionsOf(variations[0]), ...optionsOf(fitting(atPrice, {})[0]) }
}

/** The variations with these options; those that are sold out only where there is nothing else. */
function fitting(variations: Variations, selection: Selection): Variations {
  const all = variations.filter((variation) => variation.hasSameAttributes(selection))
  const left = all.filter(({ inStock }) => inStock)
  return left.length > 0 ? left : all
}

function optionsOf(variation: ProductVariation | undefined): Selection {
  return Object.fromEntries(variation?.attributes.map(({ name, option }) => [name, option]) ?? [])
}
