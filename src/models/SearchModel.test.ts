import { beforeEach, expect, test } from 'vitest'
import { ShopError } from '@/common/http/ShopError'
import { preferences } from '@/common/storage'
import { pause } from '@/common/tools/pause'
import { Product } from '@/entities/Product'
import type { ProductSearch } from '@/entities/requests'
import { Services } from '@/services/Services'
import { AppModel } from './AppModel'
import { RecentModel } from './RecentModel'
import { SearchModel } from './SearchModel'

const settle = () => pause(5)

let searches: ProductSearch[]
let answer: (search: ProductSearch) => Product[]

beforeEach(async () => {
  await preferences.remove('recentSearches')
  searches = []
  answer = ({ name, page }) => (page === 1 ? [new Product({ id: name })] : [])
  Services.install({
    getLastHomeCache: async () => undefined,
    async searchProducts(search) {
      searches.push(search)
      await settle()
      return answer(search)
    },
  })
})

function openSearch() {
  const app = new AppModel()
  const search = new SearchModel({ app, recent: new RecentModel() })
  return { app, search, found: () => search.list.items.map(({ id }) => id) }
}

test('Enter during the live search of the same text joins it', async () => {
  const { search, found } = openSearch()
  void search.loadProduct({ name: 'ca' })
  void search.loadProduct({ name: 'cap' })
  await search.loadProduct({ name: 'cap' })
  await search.loadProduct({ name: 'cap' })
  expect(found()).toEqual(['cap'])
  expect(searches.map(({ name, page }) => [name, page])).toEqual([
    ['ca', 1],
    ['cap', 1],
  ])
})

test('a search without an answer is a failure, not an empty shop, and the same text tries again', async () => {
  const { search, found } = openSearch()
  answer = () => {
    throw new ShopError('offline')
  }
  await search.loadProduct({ name: 'cap' })
  expect([search.list.isEmpty, search.list.message]).toEqual([
    false,
    'The shop doesn’t answer. Please try again.',
  ])
  answer = ({ name }) => [new Product({ id: name })]
  await search.loadProduct({ name: 'cap' })
  expect(found()).toEqual(['cap'])
})

test('texts that found something are remembered, the last one first', async () => {
  const { search } = openSearch()
  answer = ({ name }) => (name === 'xyz' ? [] : [new Product({ id: name })])
  for (const name of ['cap', 'mug', 'xyz', ' ', 'cap']) await search.loadProduct({ name })
  expect(search.keywords).toEqual(['cap', 'mug'])
  expect(await preferences.get('recentSearches')).toEqual(['cap', 'mug'])
})

test('a filter and a change of language begin the search again', async () => {
  const { app, search } = openSearch()
  await search.loadProduct({ name: 'cap' })
  await search.searchByFilter({ categoryId: '15', onSale: true }, 'cap')
  await app.changeLanguage('fr')
  await settle()
  search.dispose()
  await app.changeLanguage('de')
  const filter = { name: 'cap', page: 1, categoryId: '15', onSale: true }
  expect(searches).toMatchObject([
    { name: 'cap', page: 1, lang: 'en' },
    { ...filter, lang: 'en' },
    { ...filter, lang: 'fr' },
  ])
})
