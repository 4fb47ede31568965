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

test('a home page that was open for days gets the prices of today, with one question for all sections', async () => {
  const pageWith = (price: number) => ({
    HorizonLayout: [12, 13].map((category) => ({
      layout: 'card',
      category,
      data: [{ id: category, price }],
    })),
  })
  const reply = vi.fn(async () => Response.json(pageWith(20)))
  vi.stubGlobal('fetch', reply)
  const shop = createWooCommerce(
    new WooCommerceAPI({ url: 'https://shop.test', consumerKey: '', consumerSecret: '' }),
  )
  await shop.getHomeCache('en')
  const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 3 * 86_400_000)
  reply.mockImplementation(async () => Response.json(pageWith(25)))
  const lists = await Promise.all(
    [{ category: '12', page: 1 }, { category: '13' }].map((section) =>
      shop.fetchProductsLayout({ config: { layout: 'card', ...section }, lang: 'en' }),
    ),
  )
  expect(lists.flat().map(({ price }) => price)).toEqual([25, 25])
  expect(reply).toHaveBeenCalledTimes(2)
  clock.mockRestore()
})
