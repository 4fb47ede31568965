import { beforeAll, expect, test } from 'vitest'
import { Category } from '@/entities/Category'
import { FilterAttribute } from '@/entities/FilterAttribute'
import type { ProductQuery } from '@/entities/requests'
import { SubAttribute } from '@/entities/SubAttribute'
import { Tag } from '@/entities/Tag'
import { Services } from '@/services/Services'
import { createModels, type Models } from './Models'
import { argumentsOf, chipsOf, filterOf, type ProductFilter, queryOf, toggleTerm } from './ProductFilter'

let models: Models

beforeAll(async () => {
  Services.install({
    getCategories: async () => [new Category({ id: '12', name: 'Shoes', parent: '0' })],
    getTags: async () => [new Tag({ id: '7', name: 'Summer' })],
    getFilterAttributes: async () => [new FilterAttribute({ id: '1', name: 'Color', slug: 'pa_color' })],
    getSubAttributes: async () => [
      new SubAttribute({ id: '4', name: 'Red' }),
      new SubAttribute({ id: '5', name: 'Blue' }),
    ],
  })
  models = createModels()
  await Promise.all([
    models.category.getCategories(),
    models.tag.getTags(),
    models.filterAttribute.getAttr({ id: '1' }),
  ])
})

const color = { id: '1', slug: 'pa_color' }

test.each<[ProductFilter, ProductQuery, string[]]>([
  [{}, {}, []],
  [{ categoryId: '12', tagId: '7' }, { categoryId: '12', tagId: '7' }, ['Shoes', '#Summer']],
  [{ categoryId: '99' }, { categoryId: '99' }, ['Category']],
  [{ onSale: true, featured: true }, { onSale: true, featured: true }, ['On Sale', 'Featured']],
  [{ minPrice: 20 }, { minPrice: 20 }, ['From 20 AED']],
  [{ minPrice: 0, maxPrice: 50 }, { minPrice: 0, maxPrice: 50 }, ['Up to 50 AED']],
  [{ minPrice: 20, maxPrice: 50 }, { minPrice: 20, maxPrice: 50 }, ['20 AED – 50 AED']],
  [{ minPrice: 7.4, maxPrice: 18.5 }, { minPrice: 7, maxPrice: 19 }, ['7 AED – 19 AED']],
  [
    { attribute: { ...color, terms: ['4', '5'] } },
    { attribute: 'pa_color', attributeTerm: '4,5' },
    ['Red', 'Blue'],
  ],
  [{ order: 'cheapest' }, { orderBy: 'price', order: 'asc' }, []],
])('%j as a request, in an address and as chips', (filter, query, labels) => {
  expect(queryOf(filter)).toEqual(query)
  expect(filterOf(argumentsOf(filter))).toEqual(filter)
  const chips = chipsOf(filter, models)
  expect(chips.map(({ label }) => label)).toEqual(labels)
  // Each chip takes away its own choice and leaves the others.
  const others = chips.map(({ rest }) => chipsOf(rest, models).map(({ label }) => label))
  expect(others).toEqual(labels.map((label) => labels.filter((one) => one !== label)))
})

test('a term is added and taken away; one of another attribute begins anew', () => {
  const red = toggleTerm(undefined, color, '4')
  const both = toggleTerm(red, color, '5')
  expect(both).toEqual({ ...color, terms: ['4', '5'] })
  expect(toggleTerm(red, color, '4')).toBeUndefined()
  expect(toggleTerm(both, { id: '2', slug: 'pa_size' }, '9')).toMatchObject({ terms: ['9'] })
})
