import { expect, it } from 'vitest'
import { withSettings } from '@/common/config/withSettings'
import { Attribute } from '@/entities/Attribute'
import { Product } from '@/entities/Product'
import { ProductAttribute } from '@/entities/ProductAttribute'
import { ProductVariation } from '@/entities/ProductVariation'
import { chooseOption, optionState, startChoice } from './variations'

/** "Red S 12", "Red * -": colour, size ("*" for any) and price; "-" for what is sold out, "~" for what is on backorder. */
function variation(words: string, index: number): ProductVariation {
  const [color, size, price] = words.split(' ')
  const attributes = Object.entries({ Color: color, Size: size })
    .filter(([, option]) => option !== '*')
    .map(([name, option]) => new Attribute({ name, option }))
  return new ProductVariation({
    id: String(index),
    price: Number(price) || 9,
    inStock: price !== '-',
    backOrdered: price === '~',
    attributes,
  })
}

/** Chooses the options one after the other, and tells the selection and the variation that it stands for. */
function choose(shop: { has: string[]; preset?: Record<string, string>; price?: number }, taps: string[]) {
  const variations = shop.has.map(variation)
  const product = new Product({
    price: shop.price ?? 9,
    attributes: [new ProductAttribute({ name: 'Color', options: [{ name: 'Weiß', slug: 'weis' }] })],
    defaultAttributes: Object.entries(shop.preset ?? {}).map(
      ([name, option]) => new Attribute({ name, option }),
    ),
  })
  const choice = taps.reduce(
    (choice, option) => {
      const name = /^[A-Z][a-z]/.test(option) ? 'Color' : 'Size'
      return chooseOption(choice, [name, option], variations)
    },
    startChoice(product, variations),
  )
  const { Color = '?', Size = '?' } = choice.selection
  return [`${Color} ${Size}`, choice.variation && shop.has[Number(choice.variation.id)]]
}

const all = ['Red S 9', 'Red SM 9', 'Blue S 9', 'Blue SM 9']

it.each<[what: string, shop: Parameters<typeof choose>[0], taps: string[], chosen: string, bought?: string]>([
  ['S beside SM', { has: all }, ['S'], 'Red S', 'Red S 9'],
  ['4 beside 40', { has: ['Red 40 9', 'Red 4 9', 'Red 14 9'] }, ['4'], 'Red 4', 'Red 4 9'],
  ['what is chosen already', { has: all }, ['SM', 'SM'], 'Red SM', 'Red SM 9'],
  [
    'the start at the price that lists show',
    { has: ['Red S 12', 'Blue S 9', 'Blue M 9'] },
    [],
    'Blue S',
    'Blue S 9',
  ],
  ['a start that is not sold out', { has: ['Red S -', 'Red M 9'] }, [], 'Red M', 'Red M 9'],
  [
    'a start that can be had at once',
    { has: ['Red S -', 'Red M ~', 'Red L 12', 'Red XL 12'] },
    [],
    'Red L',
    'Red L 12',
  ],
  ['no preset that no variation has', { has: all, preset: { Color: 'gone' } }, [], 'Red S', 'Red S 9'],
  ['a start where all is sold out', { has: ['Red S -', 'Red M -'] }, [], 'Red S', 'Red S -'],
  [
    'a preset by its slugs',
    { has: ['Red * 9', 'Weiß * 9'], preset: { Color: 'weis' } },
    [],
    'Weiß ?',
    'Weiß * 9',
  ],
  ['a preset without slugs', { has: all, preset: { Color: 'Blue', Size: 'SM' } }, [], 'Blue SM', 'Blue SM 9'],
  [
    'a preset that leaves the size open',
    { has: ['Blue S -', 'Blue M 9', 'Blue L 9'], preset: { Color: 'Blue' } },
    [],
    'Blue ?',
    'Blue M 9',
  ],
  [
    'an open size, filled by the next choice',
    { has: all, preset: { Color: 'Blue' } },
    ['Red'],
    'Red S',
    'Red S 9',
  ],
  ['any size, which stays open', { has: ['Red * 9', 'Blue * 9'] }, ['Blue'], 'Blue ?', 'Blue * 9'],
  ['any size, chosen', { has: ['Red * 9', 'Blue * 9'] }, ['Blue', 'XL'], 'Blue XL', 'Blue * 9'],
  ['a size that only another colour has', { has: ['Red S 9', 'Blue XL 9'] }, ['XL'], 'Blue XL', 'Blue XL 9'],
  [
    'what is left, where another choice gives way',
    { has: ['Red S 9', 'Blue L 9', 'Blue XL -'] },
    ['Blue'],
    'Blue L',
    'Blue L 9',
  ],
  ['what is sold out', { has: ['Red S 9', 'Red M -'] }, ['M'], 'Red M', 'Red M -'],
  ['a product whose variations are gone', { has: [] }, ['S'], '? S', undefined],
])('chooses %s', (_, shop, taps, chosen, bought) => {
  expect(choose(shop, taps)).toEqual([chosen, bought])
})

it('marks the options that the other choices leave without a variation, or with none in stock', () => {
  const variations = ['Red S 9', 'Red M -', 'Blue L 9', 'Blue M 9'].map(variation)
  const states = () =>
    ['S', 'M', 'L'].map((size) => optionState(variations, { Color: 'Red', Size: 'S' }, ['Size', size]))
  expect(states()).toEqual(['available', 'soldOut', 'invalid'])
  withSettings({ advancedSettings: { hideOutOfStock: true } }, () => {
    expect(states()).toEqual(['available', 'invalid', 'invalid'])
  })
})

it('takes a choice back by a second tap, where only fitting options show', () => {
  withSettings({ productDetailSettings: { hideInvalidAttributes: true } }, () => {
    expect(choose({ has: all }, ['SM', 'SM'])).toEqual(['Red ?', 'Red S 9'])
  })
})
