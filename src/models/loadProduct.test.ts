/*
 * Checks how `loadProduct` fills in the slugs of a product's options and names the options of its
 * variations. For each row of the table, `load` installs services that answer from the row's JSON,
 * loads the product and boils it down to three parts. The third part lists the requests for terms,
 * so a row also shows when the shop must not be asked.
 */
import { expect, it } from 'vitest'
import { Product } from '@/entities/Product'
import { ProductVariation } from '@/entities/ProductVariation'
import { SubAttribute } from '@/entities/SubAttribute'
import { Services } from '@/services/Services'
import { loadProduct } from './loadProduct'

const link = 'https://shop.test/chalk/?'
const color = { id: 1, name: 'Color', slug: 'pa_color', variation: true, options: ['Weiß', 'Grün'] }
/**
 * Its variation carries the option as "edited", which is no option's name, so the terms are asked
 * for and `withNames` turns it into "Grün".
 */
const paint = { ...color, id: 2, name: 'Цвет', slug: 'pa_цвет' }
const size = { id: 3, name: 'Size', slug: 'pa_size', variation: true, options: ['L'] }
/**
 * With id 0, `withSlugs` never asks for terms, and the slug "grip-tip" of the variation replaces
 * the one given here.
 */
const own = { id: 0, name: 'Grip & Tip', slug: 'Grip & Tip', variation: true, options: ['Weiß'] }

/** Answers the slugs of the options, how the first variation is defined, and what the shop was asked for besides. */
async function load(attributes: object[], variations: object[]): Promise<unknown> {
  const asked: string[] = []
  Services.install({
    getProduct: async () => Product.fromJson({ id: 5, type: 'variable', attributes }),
    getProductVariations: async () => variations.map(ProductVariation.fromJson),
    getSubAttributes: async ({ id, productId }) => {
      asked.push(`${id} of ${productId}`)
      // "edited" can't be worked out from "Grün", so where it turns up, it was read from a
      // variation or from these terms.
      const terms = { Weiß: 'weis', Grün: 'edited', L: 'l' }
      return Object.entries(terms).map(([name, slug]) => new SubAttribute({ name, slug }))
    },
  })
  const { product, variations: loaded } = await loadProduct('5', { mayVary: true })
  // `concat` keeps an `undefined` slug as an entry, so an option without one still shows, as
  // "Grün" does in the third row.
  const slugs = product.attributes.map(({ slug, options }) => [slug].concat(options.map((one) => one.slug)))
  return [slugs, loaded[0]?.attributes.map(({ option }) => option), asked]
}

it.each<[what: string, attributes: object[], variations: object[], expected: unknown]>([
  [
    'a link',
    [color],
    [
      { permalink: `${link}attribute_pa_color=weis`, attributes: [{ ...color, option: 'Weiß' }] },
      { permalink: `${link}attribute_pa_color=edited`, attributes: [{ ...color, option: 'Grün' }] },
    ],
    [[['pa_color', 'weis', 'edited']], ['Weiß'], []],
  ],
  [
    'its term, where variations are defined by slugs',
    [paint],
    [{ permalink: `${link}attribute_pa_%25d1=edited`, attributes: [{ ...paint, option: 'edited' }] }],
    [[['pa_цвет', 'weis', 'edited']], ['Grün'], ['2 of 5']],
  ],
  [
    'its term, where any will do',
    [color, size],
    [{ permalink: `${link}attribute_pa_color=weis`, attributes: [{ ...color, option: 'Weiß' }] }],
    [
      [
        ['pa_color', 'weis', undefined],
        ['pa_size', 'l'],
      ],
      ['Weiß'],
      ['3 of 5'],
    ],
  ],
  [
    'its name, where only this product has the attribute',
    [own],
    [
      {
        permalink: `${link}attribute_grip-tip=Wei%C3%9F`,
        attributes: [{ ...own, slug: 'grip-tip', option: 'Weiß' }],
      },
    ],
    [[['grip-tip', 'Weiß']], ['Weiß'], []],
  ],
])('knows the slug of an option from %s', async (_, attributes, variations, expected) => {
  expect(await load(attributes, variations)).toEqual(expected)
})
