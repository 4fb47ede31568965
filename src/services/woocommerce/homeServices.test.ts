import { afterEach, expect, test, vi } from 'vitest'
import { createWooCommerce } from './createWooCommerce'
import { WooCommerceAPI } from './WooCommerceAPI'

afterEach(() => vi.unstubAllGlobals())

const hidden = { catalog_visibility: 'search' }
const layout = {
  HorizonLayout: [
    { layout: 'twoColumn', category: 12, data: [{ id: 1, ...hidden }], items: [{ data: [{ id: 4 }] }] },
    { layout: 'twoColumn', category: 12, onSale: true, data: [{ id: 2 }] },
    { layout: 'twoColumn', category: 12, featured: true, data: [{ id: 5 }] },
    { layout: 'story', data: [{ urlImage: 'tea.png' }] },
  ],
  VerticalLayout: { layout: 'menu', tag: '7', data: [{ id: 3 }] },
}

test('takes the first products of a home section from the layout that the shop keeps ready', async () => {
  const reply = vi.fn(async () => Response.json(layout))
  vi.stubGlobal('fetch', reply)
  const shop = createWooCommerce(
    new WooCommerceAPI({ url: 'https://shop.test', consumerKey: '', consumerSecret: '' }),
  )
  const home = await shop.getHomeCache('en')
  expect(home).toMatchObject({
    HorizonLayout: [
      { data: [{ id: '1', categoryId: '12' }], items: [{ data: [{ id: '4' }] }] },
      {},
      {},
      { data: [{ urlImage: 'tea.png' }] },
    ],
  })

  // What hasn't changed needn't be drawn again.
  expect(await shop.getHomeCache('en')).toBe(home)

  reply.mockImplementation(async () => Response.json([{ id: 'asked', ...hidden }]))
  const ids = async (config: object, lang = 'en', isFresh = false) =>
    (await shop.fetchProductsLayout({ config, lang, isFresh })).map(({ id }) => id)
  expect(await ids({ layout: 'twoColumn', category: '12', page: 1 })).toEqual(['1'])
  expect(await ids({ layout: 'twoColumn', category: '12', onSale: true, page: 1 })).toEqual(['2'])
  expect(await ids({ layout: 'twoColumn', category: '12', featured: true, page: 1 })).toEqual(['5'])
  expect(await ids({ layout: 'menu', tag: 7, page: 1 })).toEqual(['3'])
  expect(await ids({ layout: 'menu', tag: 7, page: 1 }, 'en', true)).toEqual(['asked'])
  expect(await ids({ layout: 'menu', tag: 7, page: 2 })).toEqual(['asked'])
  expect(await ids({ layout: 'menu', tag: 7 })).toEqual(['asked'])
  expect(await ids({ layout: 'menu', tag: 7, page: 1 }, 'de')).toEqual(['asked'])

  reply.mockImplementation(async () => new Response('', { status: 502 }))
  await expect(ids({ layout: 'menu', tag: 8 })).rejects.toMatchObject({ kind: 'broken' })
  await expect(shop.getHomeCache('en')).rejects.toMatchObject({ kind: 'broken' })
  reply.mockImplementation(async () => Response.json({ message: 'None is kept' }, { status: 403 }))
  expect(await shop.getHomeCache('en')).toBeUndefined()
  vi.spyOn(console, 'error').mockReturnValue()
  reply.mockImplementation(async () =>
    Response.json({ code: 'rest_invalid_param', message: 'No such tag' }, { status: 400 }),
  )
  expect(await ids({ layout: 'menu', tag: 9 })).toEqual([])
})

test('sections wait for the home page that is on its way, and ask for themselves once it has failed or is old', async () => {
  const section = (price: number) => ({ layout: 'card', category: 12, data: [{ id: 1, price }] })
  const homes: ((reply: Response) => void)[] = []
  const lists: string[] = []
  vi.stubGlobal('fetch', (address: string) => {
    if (address.includes('plumo/cache')) return new Promise<Response>((resolve) => void homes.push(resolve))
    lists.push(address)
    return Promise.resolve(Response.json([{ id: 1, price: 99 }]))
  })
  const shop = createWooCommerce(
    new WooCommerceAPI({ url: 'https://shop.test', consumerKey: '', consumerSecret: '' }),
  )
  const prices = (config: object) =>
    shop
      .fetchProductsLayout({ config: { layout: 'card', category: '12', ...config }, lang: 'en' })
      .then((products) => products.map(({ price }) => price))
  const german = shop.getHomeCache('de')
  void shop.getHomeCache('en')
  await vi.waitFor(() => expect(homes).toHaveLength(2))
  homes[0]?.(Response.json({ HorizonLayout: [section(10)] }))
  await german
  const cardOfMenu = { layout: undefined }
  const asked = [prices({ page: 1 }), prices({}), prices({ page: 2 }), prices(cardOfMenu)]
  await vi.waitFor(() => expect(lists).toHaveLength(2))
  homes[1]?.(Response.json({ HorizonLayout: [section(20)] }))
  expect(await Promise.all(asked)).toEqual([[20], [20], [99], [99]])
  expect(await prices({ page: 1 })).toEqual([20])
  const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 11 * 60_000)
  expect(await prices({ page: 1 })).toEqual([99])
  clock.mockRestore()

  vi.useFakeTimers({ toFake: ['setTimeout'] })
  void shop.getHomeCache('en')
  const late = prices({ category: '13' })
  await vi.advanceTimersByTimeAsync(5000)
  expect(await late).toEqual([99])
  vi.useRealTimers()
})
