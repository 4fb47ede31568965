import { expect, test } from 'vitest'
import { ShopError } from '@/common/http/ShopError'
import { Product } from '@/entities/Product'
import { Services } from '@/services/Services'
import { AppModel } from './AppModel'
import { ProductModel } from './ProductModel'
import { UserModel } from './UserModel'

const answers: Record<string, Product | ShopError> = {
  dear: new Product({ id: 'dear', price: 25 }),
  cheap: new Product({ id: 'cheap', price: 10 }),
  unpriced: new Product({ id: 'unpriced', price: undefined }),
  deleted: new ShopError('refused', 'Invalid ID.'),
  unreachable: new ShopError('offline'),
}

test('a product that the shop hides stays out of the list, and the list goes on', async () => {
  const page = Array.from({ length: 20 }, (_, i) => new Product({ id: String(i) }))
  page[3]!.catalogVisibility = 'hidden'
  page[4]!.catalogVisibility = 'search'
  Services.install({ fetchProductsByCategory: async () => page })
  const { list } = new ProductModel({ app: new AppModel(), user: new UserModel() })
  await list.open({})
  expect(list.items).toHaveLength(18)
  expect(list.isEnded).toBe(false)
})

test.each([
  ['dear cheap unpriced', 'dear cheap unpriced', { low: 10, high: 25 }, undefined],
  ['deleted cheap', 'cheap', { low: 10, high: 10 }, undefined],
  ['cheap unreachable', undefined, undefined, 'The shop doesn’t answer. Please try again.'],
])('the group of %s', async (parts, shown, prices, message) => {
  Services.install({
    async getProduct(id, { lang } = {}) {
      // Without a language, a translation plugin lists the products of the first one only.
      const answer = answers[lang ? id : 'deleted']
      if (answer instanceof Product) return answer
      throw answer
    },
  })
  const model = new ProductModel({ app: new AppModel(), user: new UserModel() })
  await model.fetchGroupedProducts(new Product({ groupedProducts: parts.split(' ') }))
  const { value } = model.groupedProducts
  expect(value?.map(({ id }) => id).join(' ')).toBe(shown)
  expect([model.detailPriceRange, model.groupedProducts.message]).toEqual([prices, message])
})
