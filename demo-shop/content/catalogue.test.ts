/*
 * Checks that the demo shop's content holds together: its pictures can be drawn, its ids don't
 * clash and its references lead somewhere. Products come from the large assortment, so the copies
 * made to fill it are tested along with the originals. The other lists come from the catalogue
 * itself, as that assortment replaces the products alone.
 */
import { expect, test } from 'vitest'
import { assortments } from './assortments.ts'
import { catalogue, drawPicture, layoutDocument } from './index.ts'

/** The largest assortment; the shop's own goods are among them. */
const { products } = assortments['large']!.choose(catalogue)
const { categories, stores, customers, attributes, posts, authors } = catalogue

test('every picture that the shop names can be drawn, and is small', () => {
  // The layout names its pictures deep inside nested data, so it is flattened to text and searched
  // for addresses of this made-up host. The group in the pattern keeps the path and drops the
  // host, which is the form that `drawPicture` takes.
  const layout = JSON.stringify(layoutDocument('https://shop.example', 'de'))
  const named = [...layout.matchAll(/https:\/\/shop\.example([^"]+\.svg)/g)]
  const paths = [
    ...products.flatMap((product) => [
      ...product.pictures,
      ...(product.type === 'variable' ? product.variations.flatMap(({ picture }) => picture ?? []) : []),
    ]),
    ...[...categories, ...customers, ...authors, ...posts].flatMap(({ picture }) => picture ?? []),
    ...stores.flatMap(({ banner, logo }) => [banner, logo]),
    ...named.map(([, path = '']) => path),
    ...attributes.flatMap(({ terms }) => terms.flatMap(({ description }) => description ?? [])),
  ]
  // Guards against an empty check: if the lists above came back with little in them, the test
  // below would pass without having drawn much.
  expect(paths.length).toBeGreaterThan(300)
  // The copies repeat many paths, such as the banners of stores never do but category and product
  // pictures can, so each path is drawn once. The failing paths themselves are collected, so that
  // a failure names them.
  const poor = [...new Set(paths)].filter((path) => {
    // A picture that can't be drawn comes back undefined and counts as length 0, the same as an
    // empty one. The limit of 60,000 is in characters of text.
    const size = drawPicture(path)?.length ?? 0
    return size === 0 || size > 60_000
  })
  expect(poor).toEqual([])
})

test('ids are unique, and what a product refers to exists', () => {
  const ids = [
    ...products,
    ...products.flatMap((product) => (product.type === 'variable' ? product.variations : [])),
  ]
  // Variations share one range of ids with the products, so both go into the same set, which drops
  // duplicates and would then be smaller than the list. Copies keep clear of the originals by
  // adding 1,000,000 for each edition.
  expect(new Set(ids.map(({ id }) => id)).size).toBe(ids.length)
  const known = (list: { id: number }[], id: number) => list.some((each) => each.id === id)
  for (const product of products) {
    expect(product.categories.every((id) => known(categories, id))).toBe(true)
    // A vendor's id has to be found twice, among the stores and among the customers, because the
    // two lists describe the same seller under one id. A product without a vendor passes.
    expect(
      product.vendor === undefined || (known(stores, product.vendor) && known(customers, product.vendor)),
    ).toBe(true)
  }
})

test('a picture that nobody has drawn is no picture', () => {
  // `constructor` is a name that plain objects inherit. A drawing looked up by name in such an
  // object would find that inherited function, so these paths make sure that it isn't taken for a
  // drawing. The first path tries an unknown dye on a thing that can otherwise be drawn.
  const names = [
    'products/sneaker_plaid_sky_front',
    'products/constructor_plain_sky_front',
    'banners/constructor',
    'constructor/tea',
  ]
  expect(names.map((name) => drawPicture(`/wp-content/uploads/${name}.svg`))).toEqual(
    names.map(() => undefined),
  )
})
