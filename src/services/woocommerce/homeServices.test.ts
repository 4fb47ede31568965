import { afterEach, expect, test, vi } from 'vitest'
import { createWooCommerce } from './createWooCommerce'
import { WooCommerceAPI } from './WooCommerceAPI'

afterEach(() => vi.unstubAllGlobals())

const layout = {
  HorizonLayout: [
    { layout: 'twoColumn', category: 12, data: [{ id: 1 }], items: [{ data: [{ id: 4 }] }] },
    { layout: 'twoColumn', category: 12, onSale: true, data: [{ id: 2 }] },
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
  expect(await shop.getHomeCache('en')).toMatchObject({
    HorizonLayout: [
      { data: [{ id: '1', categoryId: '12' }], items: [{ data: [{ id: '4' }] }] },
      {},
      { data: [{ urlImage: 'tea.png' }] },
    ],
  })

  reply.mockImplementation(async () => Response.json([{ id: 'asked' }]))
  const ids = async (config: object, lang = 'en') =>
    (await shop.fetchProductsLayout({ config, lang })).map(({ id }) => id)
  expect(await ids({ layout: 'twoColumn', category: '12', page: 1 })).toEqual(['1'])
  expect(await ids({ layout: 'twoColumn', category: '12', onSale: true, page: 1 })).toEqual(['2'])
  expect(await ids({ layout: 'menu', tag: 7, page: 1 })).toEqual(['3'])
  expect(await ids({ layout: 'menu', tag: 7, page: 2 })).toEqual(['asked'])
  expect(await ids({ layout: 'menu', tag: 7 })).toEqual(['asked'])
  expect(await ids({ layout: 'menu', tag: 7, page: 1 }, 'de')).toEqual(['asked'])

  reply.mockImplementation(async () => new Response('', { status: 502 }))
  await expect(ids({ layout: 'menu', tag: 8 })).rejects.toMatchObject({ kind: 'broken' })
})

test('sections wait for the home page that is on its way, and ask for themselves once it has failed or is old', async () => {
  const section = (price: number) => ({ layout: 'card', category: 12, data: [{ id: 1, price }] })
  let send: (reply: Response) => void = () => {}
  const lists: string[] = []
  vi.stubGlobal('fetch', (address: string) => {
    if (address.includes('plumo/cache')) return new Promise<Response>((resolve) => (send = resolve))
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
  void shop.getHomeCache('en')
  const asked = [prices({ page: 1 }), prices({}), prices({ page: 2 })]
  await vi.waitFor(() => expect(lists).toHaveLength(1))
  send(Response.json({ HorizonLayout: [section(20)] }))
  expect(await Promise.all(asked)).toEqual([[20], [20], [99]])
  expect(await prices({ page: 1 })).toEqual([20])
  const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 11 * 60_000)
  expect(await prices({ page: 1 })).toEqual([99])
  clock.mockRestore()
})
