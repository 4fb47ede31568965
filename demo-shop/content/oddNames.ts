import { product } from './product.ts'
import { slugOf } from './slugOf.ts'
import type { Attribute, Catalogue, VariableProduct } from './types.ts'

/** What an owner may write anywhere, and an app that was tried with English names alone gets wrong. */
const names = ['Weiß', 'Grün', 'Красный', 'أحمر']

const attributes: Attribute[] = [
  {
    id: 91,
    slug: 'pa_цвет',
    name: 'Цвет',
    terms: names.map((name, index) => ({ id: 951 + index, slug: slugOf(name), name })),
  },
  {
    id: 92,
    slug: 'pa_farbe',
    name: 'Farbe',
    // Slugs can be edited.
    terms: names.map((name, index) => ({ id: 961 + index, slug: `${index + 1}-of-4`, name })),
  },
]

const draft = {
  price: 4,
  in: 'books-stationery',
  photo: 'crayon peach front',
  summary: 'A stick of chalk.',
  text: '<p>Soft, and hard to wash off.</p>',
  age: 0,
}

/** A colour is chosen from the start, and its slug doesn't follow from its name by any simple rule. */
function chalk(id: number, name: string, { slug, terms }: Attribute, preset: string): VariableProduct {
  const slugs = terms.map((term) => term.slug)
  return {
    ...product({ ...draft, name }, id, () => 0),
    type: 'variable',
    attributes: [{ attribute: slug, terms: slugs, variation: true }],
    defaults: { [slug]: terms.find((term) => term.name === preset)!.slug },
    variations: slugs.map((term, index) => ({
      id: id + 1 + index,
      sku: '',
      price: draft.price,
      stock: undefined,
      options: { [slug]: term },
    })),
  }
}

const products = [
  chalk(900_000, 'Цветной карандаш', attributes[0]!, 'Красный'),
  chalk(900_050, 'Farbkreide', attributes[1]!, 'Weiß'),
]

export function withOddNames(own: Catalogue): Catalogue {
  return {
    ...own,
    attributes: [...own.attributes, ...attributes],
    products: [...own.products, ...products],
  }
}
