import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { Services } from '@/services/Services'
import type { ShopPage } from '@/widgets/webPage/ShopPageScreen'
import { orderOnWebsite } from './orderOnWebsite'
import { closeTestShop, openTestShop, settle, shop, Window } from './testShop'

/** What the shopper does on the page of the website, and answers afterwards. */
const shopper = {
  pays: true,
  confirms: false,
  /** The address that the website then shows, where that isn't WooCommerce's own. */
  lands: undefined as string | undefined,
  asked: [] as string[],
  saw: [] as (boolean | undefined)[],
}

vi.mock('@/widgets/webPage/openShopPage', () => ({
  openShopPage: async ({ url, readAddress, allowsFrame }: ShopPage<string>) => {
    shopper.saw.push(allowsFrame)
    const { url: page } = await fetch(url)
    if (!shopper.pays) return undefined
    const { url: next } = await fetch(page, { method: 'POST', body: new URLSearchParams({ do: 'pay' }) })
    return allowsFrame ? readAddress?.(shopper.lands ?? next) : undefined
  },
}))
vi.mock('@/kit/overlays/askShopper', () => ({
  askShopper: async ({ title }: { title: string }) => {
    shopper.asked.push(title)
    return shopper.confirms
  },
}))

beforeEach(openTestShop)
afterEach(closeTestShop)

const own = 'http://localhost'
const question = 'Have you placed your order?'
const renamed = `${own}/checkout/bestellt/7/?key=wc_order_1`

interface Does {
  origin: string
  pays: boolean
  confirms?: boolean
  lands?: string
}

interface Outcome {
  number?: RegExp
  isEmpty: boolean
  asked: string[]
}

it.each<[string, Does, Outcome]>([
  ['sees the order', { origin: own, pays: true }, { number: /^\d+$/, isEmpty: true, asked: [] }],
  ['keeps the cart of a page that was left', { origin: own, pays: false }, { isEmpty: false, asked: [] }],
  [
    'believes the shopper about a page that it can’t see',
    { origin: 'http://app.test', pays: true, confirms: true },
    { number: /^0$/, isEmpty: true, asked: [question] },
  ],
  [
    'keeps the cart until then',
    { origin: 'http://app.test', pays: true, confirms: false },
    { isEmpty: false, asked: [question] },
  ],
  [
    'asks about a page that confirms the order or wants the money',
    { origin: own, pays: true, confirms: true, lands: renamed },
    { number: /^7$/, isEmpty: true, asked: [question] },
  ],
  [
    'asks about one in another language, at an address of its own',
    { origin: own, pays: true, confirms: true, lands: renamed.replace('localhost', 'de.localhost') },
    { number: /^7$/, isEmpty: true, asked: [question] },
  ],
  [
    'keeps the cart where it wants the money',
    { origin: own, pays: true, confirms: false, lands: renamed },
    { isEmpty: false, asked: [question] },
  ],
])('%s', async (_, { origin, ...does }, { number, isEmpty, asked }) => {
  Object.assign(shopper, { confirms: false, lands: undefined, asked: [], saw: [], ...does })
  vi.stubGlobal('location', { origin })
  const { models } = new Window('guest')
  models.cart.addProductToCart({ product: await Services.getProduct('10') }) // Tea
  models.cart.addProductToCart({ product: await Services.getProduct('12') }) // Crème Chair
  models.cart.coupon.saveForLater('TENTH')
  const order = await settle(orderOnWebsite(models))
  if (number) expect(order?.number).toMatch(number)
  else expect(order).toBeUndefined()
  expect([models.cart.lines.length === 0, shopper.asked, shopper.saw]).toEqual([
    isEmpty,
    asked,
    [origin === own],
  ])
  const [placed] = shop.memory.orders.values()
  expect(placed?.lines.map(({ product }) => product.name)).toEqual(
    does.pays ? ['Tea', 'Crème Chair'] : undefined,
  )
  expect(placed?.coupon?.code).toBe(does.pays ? 'Tenth' : undefined)
})
