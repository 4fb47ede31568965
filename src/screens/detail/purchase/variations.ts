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

/** What is chosen when the page opens: the shop's default, else a variation at the price that the lists show. */
export function startChoice(product: Product, variations: Variations): VariationChoice {
  const preset = presetOf(product)
  const isPreset = Object.keys(preset).length > 0
  const variation = isPreset ? firstOf(fitting(variations, preset)) : undefined
  if (variation) return { selection: preset, variation }
  const first = firstOf(variations, ({ price }) => (price === product.price ? 0 : 1))
  return { selection: optionsOf(first), variation: first }
}

/** Drops the other choices if no variation has them together with the new one, then fills in what is still open. */
export function chooseOption(
  { selection }: VariationChoice,
  [name, option]: readonly [name: string, option: string],
  variations: Variations,
): VariationChoice {
  const isUndone = productDetailSettings.hideInvalidAttributes && selection[name] === option
  const wanted = { ...selection, [name]: isUndone ? undefined : option }
  const kept = isValidProductVariation(variations, wanted) ? wanted : { [name]: option }
  const variation = firstOf(fitting(variations, kept), ({ attributes }) => {
    return attributes.filter((attribute) => attribute.option !== wanted[attribute.name]).length
  })
  return { selection: { ...optionsOf(variation), ...kept }, variation }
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

/** The variation's picture. Where all variations share one, the picture of the tapped option, if it has any. */
export function pictureOf(
  { variation, selection }: VariationChoice,
  { attributes, variations = [] }: { attributes: readonly ProductAttribute[]; variations?: Variations },
  tapped?: string,
): string | undefined {
  const own = variation?.imageFeature
  if (variations.some(({ imageFeature }) => imageFeature !== own)) return own
  const swatch = attributes
    .find(({ name }) => name === tapped)
    ?.options.find(({ name }) => name === selection[tapped ?? ''])?.description
  return swatch?.includes('http') ? swatch : own
}

/** The shop's default choice. It names the options that products share by their slugs. */
function presetOf({ defaultAttributes, attributes }: Product): Selection {
  return Object.fromEntries(
    defaultAttributes.map(({ name, option }) => {
      const options = attributes.find((attribute) => attribute.name === name)?.options
      return [name, options?.find(({ slug }) => slug === option)?.name ?? option]
    }),
  )
}

function fitting(variations: Variations, selection: Selection): Variations {
  return variations.filter((variation) => variation.hasSameAttributes(selection))
}

/** What can be had at once goes before what is on backorder, and that before what is sold out. Then `distance` decides. */
function firstOf(
  variations: Variations,
  distance: (variation: ProductVariation) => number = () => 0,
): ProductVariation | undefined {
  const wait = ({ inStock, backOrdered }: ProductVariation) => (inStock ? Number(backOrdered) : 2)
  return variations.toSorted((one, other) => wait(one) - wait(other) || distance(one) - distance(other))[0]
}

function optionsOf(variation: ProductVariation | undefined): Selection {
  return Object.fromEntries(variation?.attributes.map(({ name, option }) => [name, option]) ?? [])
}
