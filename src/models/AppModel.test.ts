import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { advancedSettings } from '@/common/config'
import { withSettings } from '@/common/config/withSettings'
import { ShopError } from '@/common/http/ShopError'
import { preferences } from '@/common/storage'
import { pause } from '@/common/tools/pause'
import { S } from '@/messages/S'
import { Category } from '@/entities/Category'
import { Services } from '@/services/Services'
import { AppModel } from './AppModel'
import { CategoryModel, sortCategoryList } from './CategoryModel'

const tab = { layout: 'category', categories: [12, '7'], categoryLayout: 'grid' }
const pending: { address: string; answer: () => void }[] = []

/** The shop sends its layouts when the test says so. */
beforeEach(() => {
  vi.stubGlobal(
    'fetch',
    (address: string) =>
      new Promise((resolve) => {
        const name = /config_(\w+)/.exec(address)?.[1]
        const layout = { Setting: { ProductListLayout: name, ratioProductImage: 1 }, TabBar: [tab] }
        pending.push({ address, answer: () => resolve(new Response(JSON.stringify(layout))) })
      }),
  )
  Services.install({
    getHomeCache: async () => undefined,
    getLastHomeCache: async () => undefined,
    getCountries: async () => [],
    getCurrencyRate: async () => ({ AED: 1 }),
  })
})

afterEach(() => vi.unstubAllGlobals())

test.each([0, 1])(
  'of two languages chosen in a row the later one stays, whatever arrives first',
  async (first) => {
    pending.length = 0
    const app = new AppModel()
    const french = app.changeLanguage('fr')
    await vi.waitFor(() => expect(pending).toHaveLength(1))
    const german = app.changeLanguage('de')
    await vi.waitFor(() => expect(pending).toHaveLength(2))
    pending[first]?.answer()
    await pause(10)
    pending[1 - first]?.answer()
    await Promise.all([french, german])
    expect([app.langCode, app.layout.productListLayout, S.arabic]).toEqual(['de', 'de', 'Arabisch'])
    expect(await preferences.get('language')).toBe('de')
    void new AppModel().layout.loadAppConfig()
    await vi.waitFor(() => expect(pending).toHaveLength(3))
    expect(pending[2]?.address).toContain('config_de')
  },
)

test('prices are written in the chosen currency once its worth is known, at the next start at once', async () => {
  const dollar = {
    ...advancedSettings.DefaultCurrency,
    symbol: ' USD',
    currency: 'US Dollar',
    currencyCode: 'USD',
  }
  await withSettings(
    { advancedSettings: { Currencies: [advancedSettings.DefaultCurrency, dollar] } },
    async () => {
      const app = new AppModel()
      await app.ready
      expect(app.currencies).toEqual([advancedSettings.DefaultCurrency])
      await app.changeCurrency(dollar)
      expect([app.priceText(100), app.ownChargeText(100)]).toEqual(['100 AED', undefined])
      Services.install({ getCurrencyRate: async () => ({ AED: 1, USD: 0.27 }) })
      await app.loadCurrency()
      expect(app.currencies).toContain(dollar)
      Services.install({ getCurrencyRate: () => Promise.reject(new ShopError('broken')) })
      await app.loadCurrency()
      expect([app.priceText(100), app.ownChargeText(100)]).toEqual(['27 USD', '100 AED'])
      const restarted = new AppModel()
      await restarted.ready
      expect(restarted.priceText(100)).toBe('27 USD')
    },
  )
})

test.each([
  ['the shop has told its home page', { HorizonLayout: [], Setting: {}, TabBar: [tab] }, 0],
  ['nobody knows whether it has a plugin', undefined, 1],
])('a shop with one currency is asked for rates unless %s', async (_, home, times) => {
  const getCurrencyRate = vi.fn(async () => ({}))
  Services.install({ getHomeCache: async () => home, getCurrencyRate })
  await withSettings({ advancedSettings: { Currencies: [advancedSettings.DefaultCurrency] } }, async () => {
    const app = new AppModel()
    pending.length = 0
    void app.layout.loadAppConfig()
    await vi.waitFor(() => expect(pending).toHaveLength(1))
    pending[0]?.answer()
    await pause(0)
    await app.loadCurrency()
  })
  expect(getCurrencyRate).toHaveBeenCalledTimes(times)
})

test('a shop that has got its plugin since the build is asked for its home page once the plugin has answered', async () => {
  const getHomeCache = vi.fn(async () => undefined)
  Services.install({ getHomeCache })
  let kept = JSON.stringify({ lacksPlugin: true })
  vi.stubGlobal('localStorage', { getItem: () => kept, setItem: (_: string, news: string) => (kept = news) })
  pending.length = 0
  const app = new AppModel()
  void app.layout.loadAppConfig()
  await vi.waitFor(() => expect(pending).toHaveLength(1))
  expect(getHomeCache).not.toHaveBeenCalled()
  await app.loadCurrency()
  void app.layout.loadAppConfig()
  await vi.waitFor(() => expect(getHomeCache).toHaveBeenCalled())
})

test('a refusal takes nothing away from the shoppers of a shop that has its plugin', async () => {
  Services.install({ getCurrencyRate: () => Promise.reject(new ShopError('refused', 'Blocked.')) })
  const app = new AppModel()
  await app.loadCurrency()
  expect(app.lacksPlugin).toBe(false)
})

const categories = [
  new Category({ id: '7', parent: '0' }),
  new Category({ id: '12', parent: '0' }),
  new Category({ id: '20', parent: '0' }),
  new Category({ id: '30', parent: '7' }),
]

test.each([
  ['no list', undefined, 'card', '7 12 20 30'],
  ['a list', ['12', '7'], 'card', '12 7 30'],
  ['a list for a layout without sub-categories', ['12', '7'], 'grid', '12 7'],
  ['a list that names a sub-category', ['30', '12'], 'card', '30 12'],
  ['a list with a category that is gone', ['99', '12'], 'grid', '12'],
  ['a list of which all are gone', ['99'], 'card', '7 12 20 30'],
  ['a list that names one twice', ['12', '7', '12'], 'grid', '12 7'],
])('categories with %s', (_, sorting, layout, ids) => {
  expect(
    sortCategoryList(categories, sorting, layout)
      .map(({ id }) => id)
      .join(' '),
  ).toBe(ids)
})

test('categories follow the layout configuration and the language', async () => {
  const asked: (string | undefined)[] = []
  Services.install({
    async getCategories({ lang } = {}) {
      asked.push(lang)
      return categories
    },
  })
  const app = new AppModel()
  await app.ready
  const category = new CategoryModel(app)
  await category.getCategories()
  expect(category.categoryList).toHaveLength(4)
  const changed = app.changeLanguage('en')
  await vi.waitFor(() => expect(asked).toEqual(['de', 'en']))
  await vi.waitFor(() => expect(pending.at(-1)?.address).toContain('config_en'))
  pending.at(-1)?.answer()
  await changed
  expect(category.categoryList?.map(({ id }) => id)).toEqual(['12', '7'])
  expect(category.categories.size).toBe(4)
})

vi.mock('@/messages/own/hu.json', () => {
  throw new Error('The server has a newer app by now')
})

test('a language whose texts fail to load changes nothing until the next start', async () => {
  const app = new AppModel()
  await app.ready
  await expect(app.changeLanguage('hu')).rejects.toThrow(ShopError)
  expect([app.langCode, S.arabic]).toEqual(['en', 'Arabic'])
  const restarted = new AppModel()
  await restarted.ready
  expect(restarted.langCode).toBe('hu')
})
