import { expect, test, vi } from 'vitest'
import { Product } from '@/entities/Product'
import { Services } from '@/services/Services'
import { HomeProducts, readCachedProducts } from './HomeProducts'

test('sections that want the same products ask for them once, and show none twice', async () => {
  const tea = new Product({ id: '1' })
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
  [undefined, 1],
  [1, 1],
  // The shop keeps the first page of a section ready, whatever page it shows.
  [2, undefined],
])('a section with page %s takes the products that came with the layout: %s', (page, count) => {
  const tea = new Product({ id: '1' })
  expect(readCachedProducts({ page, data: [tea, tea] })?.length).toBe(count)
})
