import { expect, test, vi } from 'vitest'
import { Product } from '@/entities/Product'
import type { ProductSection } from '@/entities/ProductSection'
import { Services } from '@/services/Services'
import { HomeProducts, readCachedProducts } from './HomeProducts'

const tea = new Product({ id: '1' })
const part = new Product({ id: '2', catalogVisibility: 'hidden' })

test('sections that want the same products ask for them once, and show none twice', async () => {
  const fetchProductsLayout = vi.fn(async () => [tea, tea])
  Services.install({ fetchProductsLayout })
  const products = new HomeProducts('en')
  const sections = ['New', 'Also new'].map((name) => ({ layout: 'card', category: '12', name }))
  await Promise.all(sections.map(products.load, products))
  await products.load(sections[0]!)
  expect(products.of(sections[1]!).value).toEqual([tea])
  expect(fetchProductsLayout).toHaveBeenCalledTimes(1)
})

test.each([
  [undefined, 1, [tea, tea]],
  [1, 1, [tea, tea, part]],
  // The shop keeps the first page of a section ready, whatever page it shows.
  [2, undefined, [tea, tea]],
  // There may be more behind them.
  [1, undefined, [tea, part, part]],
])('a section with page %s takes the products that came with the layout: %s', (page, count, data) => {
  expect(readCachedProducts({ page, data })?.length).toBe(count)
})

test.each([
  ['as the shop sends them', ['12'], '12'],
  ['with the next ones where half of them are hidden', ['1-', '1-23'], '12'],
  ['from behind many that are hidden', ['--', '-'.repeat(25) + '12'], '12'],
  ['up to the last one', ['--', '--1'], '1'],
  ['that have come, if no more do', ['1-', undefined], '1'],
])('a section shows two products %s', async (_, answers, shown) => {
  const left = [...answers]
  const fetchProductsLayout = vi.fn(async ({ config: { limit } }: { config: ProductSection }) =>
    [...(left.shift() ?? expect.fail('no answer'))]
      .slice(0, limit)
      .map((id) => (id === '-' ? part : new Product({ id }))),
  )
  Services.install({ fetchProductsLayout })
  const products = new HomeProducts('en')
  await products.load({ limit: 2 })
  const ids = products.of({ limit: 2 }).value?.map(({ id }) => id)
  expect(ids).toEqual([...shown])
  expect(fetchProductsLayout).toHaveBeenCalledTimes(answers.length)
})
