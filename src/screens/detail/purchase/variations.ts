import { advancedSettings, productDetailSettings } from '@/common/config'
import type { Product } from '@/entities/Product'
import type { ProductAttribute } from '@/entities/ProductAttribute'
import type { ProductVariation } from '@/entities/ProductVariation'

/** The chosen option of each attribute, by the attribute's name. Undefined where nothing is chosen. */
type Selection = Readonly<Record<string, string | undefined>>

export interface VariationChoice {
  readonly selection: Selection
  /** The variation with these options, if there is one. */
  readonly variation?: ProductVariation | undefined
}

export type OptionState = 'available' | 'soldOut' | 'invalid'

type Variations = readonly ProductVariation[]

/** What is chosen when the page opens: the shop's default, else the variation whose price the lists show. */
export function startChoice(product: Product, variations: Variations): VariationChoice {
  const selection = product.defaultAttributes.length > 0 ? preset(product) : cheapest(product, variations)
  return { selection, variation: fitting(variations, selection)[0] }
}

/** Drops the other choices if no variation has them together with the new one, then fills in what is still open. */
export function chooseOption(
  { selection }: VariationChoice,
  [name, option]: readonly [name: string, option: string],
  variations: Variations,
): VariationChoice {
  const isUndone = productDetailSettings.hideInvalidAttributes && selection[name] === option
  const wanted = { ...selection, [name]: isUndone ? undefined : option }
  return fillOpen(isValidProductVariation(variations, wanted) ? wanted : { [name]: option }, variations)
}

/** Whether a variation with these options exists. With `hideOutOfStock` it has to be in stock, too. */
function isValidProductVariation(variations: Variations, selection: Selection): boolean {
  return variations.some(
    (variation) =>
      variation.hasSameAttributes(selection) && (variation.inStock || !advancedSettings.hideOutOfStock),
  )
}

/** Whether an option can be combined with the other choices, and whether that variation is in stock. */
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

/** The variation's picture. Where all variations share one, the picture of the chosen option, if it has any. */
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

/** The shop names the default options by slug. Attributes of a single product have no slugs, only names. */
function preset({ defaultAttributes, attributeSlugMap }: Product): Selection {
  return Object.fromEntries(
    defaultAttributes.map(({ name, option }) => [name, option && (attributeSlugMap[option] ?? option)]),
  )
}

function cheapest({ price }: Product, variations: Variations): Selection {
  const atPrice = variations.filter((variation) => variation.price === price)
  return { ...optionsOf(variations[0]), ...optionsOf(fitting(atPrice, {})[0]) }
}

/** The variations with these options. Sold-out ones count only when all of them are. */
function fitting(variations: Variations, selection: Selection): Variations {
  const all = variations.filter((variation) => variation.hasSameAttributes(selection))
  const left = all.filter(({ inStock }) => inStock)
  return left.length > 0 ? left : all
}

function optionsOf(variation: ProductVariation | undefined): Selection {
  return Object.fromEntries(variation?.attributes.map(({ name, option }) => [name, option]) ?? [])
}
