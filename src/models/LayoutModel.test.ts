import { afterEach, expect, test, vi } from 'vitest'
import { ShopError } from '@/common/http/ShopError'
import { preferences } from '@/common/storage'
import { HOUR } from '@/common/tools/milliseconds'
import { Product } from '@/entities/Product'
import { readProductSection } from '@/entities/ProductSection'
import { Services } from '@/services/Services'
import { AppModel } from './AppModel'
import { readCachedProducts } from './HomeProducts'
import { readLayoutConfig } from './LayoutConfig'

type Question = 'last layout' | 'last home page' | 'layout' | 'home page' | 'list'

/** Whoever waits for an answer of the device or the shop. */
const waiting = new Map<Question, { resolve: (answer: never) => void; reject: (error: unknown) => void }>()
const ask = (question: Question) =>
  new Promise<never>((resolve, reject) => waiting.set(question, { resolve, reject }))

vi.mock('./fetchLayoutConfig', () => ({
  fetchLayoutConfig: () => ask('layout'),
  lastLayoutConfig: () => ask('last layout'),
}))

afterEach(() => void vi.useRealTimers())

/**
 * A home page with two lists of the same products: "tea 5" brings them along, and they cost 5. The same words, the same
 * object.
 */
const documents = new Map<string, object>()
function write(words: string): object {
  const [category, price] = words.split(' ')
  const data = price && [new Product({ id: '1', price: Number(price) })]
  const document = documents.get(words) ?? {
    Setting: {},
    TabBar: [{ layout: 'home' }],
    HorizonLayout: ['card', 'listTile'].map((layout) => ({ layout, category, data })),
  }
  documents.set(words, document)
  return document
}

async function answer(question: Question, words: string) {
  await vi.waitFor(() => expect(waiting.has(question)).toBe(true))
  const { resolve, reject } = waiting.get(question)!
  waiting.delete(question)
  const page = words === 'none' ? undefined : words === 'torn' ? { HorizonLayout: [] } : write(words)
  if (words === 'no answer') reject(new ShopError('offline'))
  else if (question === 'list') resolve(readCachedProducts(readLayoutConfig(page).HorizonLayout[0]!) as never)
  else resolve((/layout/.test(question) && page ? readLayoutConfig(page) : page) as never)
  await new Promise((done) => setTimeout(done))
}

/** What a shopper sees of a list, in the same words. */
function look({ layout: { appConfig, products } }: AppModel, list: number): string {
  const entry = appConfig?.HorizonLayout[list]
  if (!entry) return 'nothing'
  const section = readProductSection(entry)
  const shelf = products.of(section, readCachedProducts(entry))
  const shown = shelf.error ? 'failure' : (shelf.value?.[0]?.price ?? 'places')
  void products.load(section)
  return [section.category, shown].join(' ')
}

async function start(): Promise<AppModel> {
  Services.install({
    getHomeCache: () => ask('home page'),
    getLastHomeCache: () => ask('last home page'),
    fetchProductsLayout: () => ask('list'),
    getCurrencyRate: async () => ({}),
  })
  waiting.clear()
  await preferences.remove('language')
  const app = new AppModel()
  void app.layout.loadAppConfig()
  return app
}

type Event = 'an hour later' | 'the shopper chooses' | 'the shopper scrolls'
type Row = readonly [news: Question | Event, words: string, shows: string]

test.each<[string, ...Row[]]>([
  [
    'a first visit',
    ['last layout', 'none', 'nothing'],
    ['layout', 'tea', 'tea places'],
    ['home page', 'tea 5', 'tea 5'],
  ],
  [
    'a first visit to a shop that keeps no home page ready',
    ['home page', 'none', 'nothing'],
    ['layout', 'tea', 'tea places'],
    ['list', 'tea 5', 'tea 5'],
  ],
  [
    'a return',
    ['last home page', 'tea 5', 'nothing'],
    ['last layout', 'tea', 'tea 5'],
    ['layout', 'tea', 'tea 5'],
    ['home page', 'tea 6', 'tea 6'],
  ],
  [
    'a return after which the home page fails',
    ['last home page', 'tea 5', 'nothing'],
    ['last layout', 'tea', 'tea 5'],
    ['layout', 'tea', 'tea 5'],
    ['home page', 'no answer', 'tea 5'],
    ['list', 'tea 6', 'tea 6'],
    ['the shopper scrolls', '', 'tea 5'],
    ['list', 'tea 6', 'tea 6'],
  ],
  [
    'a return to a shop whose home page has no tabs',
    ['last home page', 'torn', 'nothing'],
    ['last layout', 'tea', 'tea places'],
    ['list', 'tea 5', 'tea 5'],
    ['home page', 'torn', 'tea 5'],
    ['layout', 'tea', 'tea 5'],
  ],
  [
    'a return after which all fails',
    ['last home page', 'tea 5', 'nothing'],
    ['last layout', 'tea', 'tea 5'],
    ['layout', 'tea', 'tea 5'],
    ['home page', 'no answer', 'tea 5'],
    ['list', 'no answer', 'tea 5'],
    ['the shopper scrolls', '', 'tea 5'],
  ],
  [
    'a return without a connection, which the device notices first',
    ['layout', 'no answer', 'nothing'],
    ['last home page', 'tea 5', 'nothing'],
    ['last layout', 'tea', 'tea 5'],
  ],
  [
    'a return after which the layout fails',
    ['last home page', 'tea 5', 'nothing'],
    ['last layout', 'tea', 'tea 5'],
    ['layout', 'no answer', 'tea 5'],
    ['home page', 'tea 6', 'tea 6'],
  ],
  [
    'a return to a slow device',
    ['layout', 'tea', 'tea places'],
    ['home page', 'tea 6', 'tea 6'],
    ['last home page', 'tea 5', 'tea 6'],
    ['last layout', 'tea', 'tea 6'],
  ],
  [
    'a return after the owner has changed the page',
    ['last home page', 'tea 5', 'nothing'],
    ['last layout', 'tea', 'tea 5'],
    ['layout', 'coffee', 'tea 5'],
    ['home page', 'coffee 3', 'coffee 3'],
  ],
  [
    'the same, while the home page fails',
    ['last home page', 'tea 5', 'nothing'],
    ['last layout', 'tea', 'tea 5'],
    ['layout', 'coffee', 'tea 5'],
    ['home page', 'no answer', 'coffee places'],
    ['list', 'coffee 3', 'coffee 3'],
  ],
  [
    'a return after the owner has taken away the home page that was kept ready',
    ['last home page', 'cocoa 5', 'nothing'],
    ['last layout', 'tea', 'cocoa 5'],
    ['layout', 'tea', 'cocoa 5'],
    ['home page', 'none', 'tea places'],
  ],
  [
    'a page that was open for hours',
    ['layout', 'tea', 'tea places'],
    ['home page', 'tea 5', 'tea 5'],
    ['an hour later', '', 'tea 5'],
    ['layout', 'tea', 'tea 5'],
    ['home page', 'tea 6', 'tea 6'],
    ['an hour later', '', 'tea 6'],
    ['layout', 'tea', 'tea 6'],
    ['home page', 'no answer', 'tea 6'],
    ['list', 'tea 7', 'tea 7'],
    ['an hour later', '', 'tea 7'],
    ['layout', 'no answer', 'tea 7'],
  ],
  [
    'the same without a home page, and then another language while the lists are on their way',
    ['home page', 'none', 'nothing'],
    ['layout', 'tea', 'tea places'],
    ['list', 'tea 5', 'tea 5'],
    ['an hour later', '', 'tea 5'],
    ['layout', 'tea', 'tea 5'],
    ['home page', 'none', 'tea 5'],
    ['list', 'tea 6', 'tea 6'],
    ['an hour later', '', 'tea 6'],
    ['layout', 'tea', 'tea 6'],
    ['home page', 'none', 'tea 6'],
    ['the shopper chooses', 'de', 'tea 6'],
    ['layout', 'tea', 'tea 6'],
    ['list', 'tea 7', 'tea 7'],
  ],
  [
    'a short look at another language',
    ['layout', 'tea', 'tea places'],
    ['home page', 'tea 5', 'tea 5'],
    ['the shopper chooses', 'de', 'tea 5'],
    ['the shopper chooses', 'en', 'tea 5'],
    ['layout', 'tea', 'tea 5'],
    ['home page', 'tea 6', 'tea 6'],
    ['the shopper chooses', 'de', 'tea 6'],
    ['layout', 'tee', 'tee places'],
  ],
])('%s', async (_, ...rows) => {
  const app = await start()
  const seen: string[] = []
  for (const [news, words] of rows) {
    if (news === 'an hour later') {
      vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + HOUR })
      void app.layout.renewOld()
    } else if (news === 'the shopper chooses') {
      waiting.clear()
      // Each language has documents of its own.
      documents.clear()
      void app.changeLanguage(words)
      await vi.waitFor(() => expect(waiting.has('layout')).toBe(true))
    } else if (news !== 'the shopper scrolls') await answer(news, words)
    seen.push(look(app, news === 'the shopper scrolls' ? 1 : 0))
  }
  expect(seen).toEqual(rows.map(([, , shows]) => shows))
})

test('a page that says the same as before is not drawn again', async () => {
  const { layout } = await start()
  await answer('last home page', 'tea 5')
  await answer('last layout', 'tea')
  const { products } = layout
  await answer('layout', 'tea')
  await answer('home page', 'tea 5')
  expect(layout.products).toBe(products)
})

test('a failure stays known when the device finds the last visit after it, until the shop answers', async () => {
  const { layout } = await start()
  await answer('layout', 'no answer')
  await answer('home page', 'no answer')
  await answer('last home page', 'tea 5')
  await answer('last layout', 'tea')
  expect(layout).toMatchObject({ known: 'before', message: expect.any(String) })
  void layout.loadAppConfig()
  await answer('layout', 'tea')
  await answer('home page', 'tea 5')
  expect(layout).toMatchObject({ known: 'home page', message: undefined })
})
