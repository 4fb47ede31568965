// @vitest-environment jsdom
import { flushSync } from 'react-dom'
import { createRoot, type Root } from 'react-dom/client'
import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest'
import { readCurrency } from '@/common/config/readCurrency'
import { withSettings } from '@/common/config/withSettings'
import { afterFrame } from '@/common/tools/afterFrame'
import { idle } from '@/common/tools/idle'
import { Address } from '@/entities/Address'
import { PaymentMethod } from '@/entities/PaymentMethod'
import { Product } from '@/entities/Product'
import { createModels } from '@/models/Models'
import { ModelsProvider } from '@/models/useModels'
import { rootNavigator } from '@/routes'
import { NavigatorView } from '@/routes/NavigatorView'
import type { ShopPage } from '@/widgets/webPage/ShopPageScreen'
import { createDemoShop } from '@/../demo-shop/createDemoShop.ts'
import { billOf } from './bill'
import { gatewayOf } from './gateways'

vi.mock('@/widgets/webPage/openShopPage', () => ({ openShopPage: (page: ShopPage<unknown>) => visit(page) }))

/** What the shopper reads right before paying: on the app's button, or on the page of the gateway. */
let read: string

/** Presses the first button of a gateway's page. Answers the address of the next page. */
async function press(url: string): Promise<string> {
  const page = await (await fetch(url)).text()
  read = /<h1>(.*)<\/h1>/.exec(page)?.[1] ?? ''
  const [, first = ''] = /name="do" value="(\w+)"/.exec(page) ?? []
  return (await fetch(url, { method: 'POST', body: new URLSearchParams({ do: first }) })).url
}

const visit = async ({ url, readAddress }: ShopPage<unknown>) => readAddress?.(await press(url))

class Razorpay {
  #options: { order_id: string; amount: number; handler: () => void }

  constructor(options: { order_id: string; amount: number; handler: () => void }) {
    this.#options = options
  }

  async open() {
    const { order_id, amount, handler } = this.#options
    await press(`${location.origin}/outside/razorpay/sheet/${order_id}?amount=${amount}`)
    handler()
  }
}

const card = { cardNumber: '4242 4242 4242 4242', expiryDate: '12/40', cvv: '123', cardHolderName: 'Ann Lee' }

/** Types a card into the app's own form, and presses its button. */
async function payByCard() {
  const find = () => document.querySelector<HTMLElement>('button[type=submit]')
  const button = await vi.waitFor(() => find() ?? expect.fail('No form shows.'))
  for (const [name, value] of Object.entries(card)) {
    const input = document.querySelector(`input[name=${name}]`)
    // React only hears of a value that was set behind its back.
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(input, value)
    flushSync(() => input?.dispatchEvent(new Event('input', { bubbles: true })))
  }
  read = button.textContent
  button.click()
}

const models = createModels()
const { cart } = models
let shop: ReturnType<typeof createDemoShop>
let root: Root
let asked: unknown[]

beforeEach(() => {
  shop = createDemoShop()
  listen()
  vi.stubGlobal('fetch', async (address: string, init: RequestInit = {}): Promise<Response> => {
    // The test's window has signals of its own, which a request doesn't take.
    const reply = await shop.fetch(new Request(address, { ...init, signal: null }))
    const next = reply.headers.get('Location')
    return next ? fetch(new URL(next, address).href) : Object.defineProperty(reply, 'url', { value: address })
  })
  vi.stubGlobal('Razorpay', Razorpay)
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      observe() {}
      disconnect() {}
    },
  )
  // The page below the payment.
  void rootNavigator.push(() => undefined)
  root = createRoot(document.body.appendChild(document.createElement('div')))
  flushSync(() =>
    root.render(
      <ModelsProvider models={models}>
        <NavigatorView navigator={rootNavigator} build={({ view }) => view?.()} />
      </ModelsProvider>,
    ),
  )
})

afterEach(() => {
  root.unmount()
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
})

// What has closed still looks after the focus, which needs the document.
afterAll(async () => {
  await idle()
  await new Promise<void>((done) => afterFrame(done))
})

/** Keeps the amounts that the payment server names to the gateways. */
function listen() {
  const { trouble } = shop
  const answer = trouble.answer.bind(trouble)
  vi.spyOn(trouble, 'answer').mockImplementation(async (request, work) => {
    if (/servers\/outside\/.*(payment|payment_intents|charges|orders|refunds?)$/.test(request.url)) {
      const body = await request.clone().text()
      const json = body.startsWith('{') && JSON.parse(body)
      const { amount } = json
        ? (json.transactions?.[0] ?? json)
        : Object.fromEntries(new URLSearchParams(body))
      asked.push(amount?.total ?? amount)
    }
    return answer(request, work)
  })
}

const no = undefined

/** What is asked for in the words of each gateway; `no` where it doesn't know the currency. */
test.each([
  // currency, pieces, price of one, then Stripe, Razorpay, Tap, PayPal
  ['AED', 1, 635.25, '63525', 63525, 635.25, '635.25'],
  ['USD', 3, 411.75, '123525', 123525, 1235.25, '1,235.25'],
  ['EUR', 3, 3.375, '1013', 1013, 10.13, '10.13'],
  ['HUF', 3, 211.75, '63525', 63525, no, '635'],
  ['TWD', 1, 635.25, '63525', 63525, no, '635'],
  ['IDR', 1, 50_500.5, '5050050', 5050050, no, no],
  ['JPY', 1, 5050, '5050', 5050, no, '5,050'],
  ['JPY', 1, 100.5, '100', 100, no, '100'],
  ['KRW', 1, 5050, '5050', 5050, no, no],
  ['ISK', 1, 635.25, '63500', 635, no, no],
  ['UGX', 1, 5050, '505000', 5050, no, no],
  ['MGA', 1, 5050, '5050', 505000, no, no],
  ['BHD', 1, 5.775, '5770', 5770, 5.775, no],
  ['KWD', 3, 1.999, '5990', 5990, 5.997, no],
])(
  '%s: %i × %f is asked for as it is read, and buys the order',
  async (currency, quantity, price, ...all) => {
    const DefaultCurrency = readCurrency(currency, '')
    await withSettings({ advancedSettings: { DefaultCurrency, Currencies: [DefaultCurrency] } }, async () => {
      cart.clearCart()
      cart.addProductToCart({ product: new Product({ id: '1', name: 'Radio', price }), quantity })
      cart.setAddress(new Address({ firstName: 'Ann', lastName: 'Lee', email: 'ann@shop.test' }))
      for (const [i, name] of ['stripe', 'razorpay', 'tap', 'paypal'].entries()) {
        if (all[i] === no) continue
        cart.setPaymentMethod(new PaymentMethod({ id: name }))
        asked = []
        const gateway = await gatewayOf(name)?.load()
        const bill = billOf(cart)
        const id = `a-payment-by-${name}`
        const paying = gateway?.pay(bill, id, async () => bill)
        if (name === 'stripe') await payByCard()
        await paying

        const address = `${location.origin}/outside/payments/payments/${id}`
        const { reference } = (await (await fetch(address)).json()) as { reference: string }
        const total = (price * quantity).toFixed(Math.max(Math.log10(DefaultCurrency.smallestUnitRate), 2))
        const body = JSON.stringify({ order: '17', reference, total, currency })
        const { status } = await fetch(`${address}/order`, { method: 'POST', body })
        // Nothing has gone back.
        expect([name, asked, status]).toEqual([name, [all[i]], 200])
        expect([...shop.memory.charges.values()]).toEqual([Number(read.replace(/[^\d.]/g, ''))])
        shop.memory.charges.clear()
      }
    })
  },
)
