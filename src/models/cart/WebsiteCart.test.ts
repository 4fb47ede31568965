import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import { beforeEach, expect, it } from 'vitest'
import { changeSettings } from '@/common/config/changeSettings'
import { withSettings } from '@/common/config/withSettings'
import { productGone, ShopError } from '@/common/http/ShopError'
import { openStorage } from '@/common/storage'
import { pause } from '@/common/tools/pause'
import { AddonsOption } from '@/entities/AddonsOption'
import type { CartLine } from '@/entities/CartLine'
import { Product } from '@/entities/Product'
import { ProductAddons } from '@/entities/ProductAddons'
import { User } from '@/entities/User'
import { Services } from '@/services/Services'
import { CartModel } from './CartModel'

changeSettings({ advancedSettings: { EnableSyncCartFromWebsite: true, EnableSyncCartToWebsite: true } })

const storage = openStorage('vendelo')
const items = ['cart', 'websiteCart'] as const
const ann = new User({ id: '7', cookie: 'ann' })

const paper = new AddonsOption({ parent: 'Wrapping', label: 'Paper', price: 2 })
const wrapping = new ProductAddons({ name: 'Wrapping', type: 'checkbox', required: true, options: [paper] })
const sold = (id: string) => new Product({ id, price: 16, inStock: true })
const gift = new Product({ ...sold('gift'), addOns: [wrapping], addonsOptions: [paper] })

let website: readonly CartLine[]
let trouble: 'offline' | 'answer lost' | undefined
/** What the shop has deleted: it refuses every cart with that. */
let deleted: string | undefined
/** How often the website was asked for its cart, and got one. */
let questions: number

/** As the website tells a line. */
const entryOf = ({ product: { id, price, addOns }, quantity, addons }: CartLine) => ({
  product: {
    id,
    price,
    meta_data: [{ key: '_product_addons', value: addOns.map((group) => group.toJson()) }],
  },
  quantity,
  choices: addons.map(({ parent, label }) => ({ name: `${parent} (2 AED)`, value: label })),
})

beforeEach(async () => {
  website = []
  trouble = undefined
  deleted = undefined
  questions = 0
  for (const item of items) await storage.remove(item)
  const travel = () => {
    questions++
    if (trouble === 'offline') throw new ShopError('offline')
  }
  Services.install({
    async getCartInfo() {
      travel()
      return website.map(entryOf)
    },
    async getProduct(id) {
      if (id === deleted) throw new ShopError('refused', 'Invalid ID.', { code: productGone })
      return id === 'gift' ? gift : sold(id)
    },
    async syncCartToWebsite(_, lines) {
      travel()
      if (lines.some(({ product }) => product.id === deleted)) throw new ShopError('refused')
      website = lines
      if (trouble === 'answer lost') throw new ShopError('offline')
    },
  })
})

/** A phone on which the app stays open. What it keeps is its own. */
class Phone {
  #shopper = makeAutoObservable({ user: ann as User | undefined }, { user: observableRef })
  #kept: unknown[] = []
  readonly cart = new CartModel({}, this.#shopper)

  async use(act: (phone: Phone) => unknown): Promise<void> {
    for (const [index, item] of items.entries()) await storage.set(item, this.#kept[index])
    await act(this)
    await pause(5)
    this.#kept = await Promise.all(items.map((item) => storage.get(item)))
  }

  signIn(user: User | undefined): void {
    runInAction(() => (this.#shopper.user = user))
  }
}

type Step = [phone: number, act: (phone: Phone) => unknown, trouble?: typeof trouble]

const add =
  (...ids: string[]) =>
  ({ cart }: Phone) =>
    ids.forEach((id) => cart.addProductToCart({ product: id === 'gift' ? gift : sold(id) }))
const change =
  (id: string, quantity: number) =>
  ({ cart }: Phone) =>
    cart.updateQuantity(id, quantity)
const remove =
  (id: string) =>
  ({ cart }: Phone) =>
    cart.removeItemFromCart(id)
const look = ({ cart }: Phone) => cart.joinWebsite()
const signOut = (phone: Phone) => phone.signIn(undefined)
const signIn = (phone: Phone) => {
  phone.signIn(ann)
  return look(phone)
}

const told = (lines: readonly CartLine[]) =>
  lines
    .map(({ product, quantity, addons }) =>
      [quantity, product.id, ...addons.map(({ label }) => label)].join(' '),
    )
    .toSorted()
    .join(', ')

it.each<[what: string, steps: Step[], expected: string]>([
  [
    'what each phone adds',
    [
      [0, add('cap')],
      [1, look],
      [2, look],
      [1, add('hat')],
      [2, add('tie')],
    ],
    '1 cap, 1 hat, 1 tie',
  ],
  [
    'a removal here and an addition there',
    [
      [0, add('cap', 'tie')],
      [1, look],
      [0, remove('cap')],
      [1, add('hat')],
    ],
    '1 hat, 1 tie',
  ],
  [
    'the last change of a line',
    [
      [0, add('cap')],
      [1, look],
      [0, change('cap', 3)],
      [1, change('cap', 2)],
    ],
    '2 cap',
  ],
  [
    'what a phone did without a connection',
    [
      [0, add('cap', 'tie')],
      [1, look],
      [1, add('hat'), 'offline'],
      [1, remove('tie'), 'offline'],
      [0, change('cap', 4)],
    ],
    '1 hat, 4 cap',
  ],
  [
    'an addition whose answer was lost, once',
    [
      [0, add('cap'), 'answer lost'],
      [0, add('hat')],
    ],
    '1 cap, 1 hat',
  ],
  [
    'the removal of what the website may never have got',
    [
      [0, add('cap', 'hat'), 'answer lost'],
      [0, remove('cap')],
    ],
    '1 hat',
  ],
  [
    'what was done between two sign-ins',
    [
      [0, add('cap', 'tie')],
      [1, look],
      [0, signOut],
      [0, remove('cap')],
      [0, add('hat')],
      [1, remove('tie')],
      [0, signIn],
    ],
    '1 hat',
  ],
  [
    'the cart of a guest and the one from before',
    [
      [0, signOut],
      [0, add('hat')],
      [1, add('cap')],
      [0, signIn],
    ],
    '1 cap, 1 hat',
  ],
  [
    'extras, which every phone has to know',
    [
      [0, add('gift')],
      [1, add('cap')],
    ],
    '1 cap, 1 gift Paper',
  ],
  [
    'nothing of what was ordered',
    [
      [0, add('cap')],
      [1, look],
      [1, ({ cart }) => cart.clearCart()],
    ],
    '',
  ],
])('has on all phones and on the website %s', async (_, steps, expected) => {
  const phones = [new Phone(), new Phone(), new Phone()]
  for (const [phone, act, isTroubled] of steps) {
    trouble = isTroubled
    await phones[phone]?.use(act)
  }
  trouble = undefined
  for (const phone of [...phones, ...phones]) await phone.use(look)
  expect([website, ...phones.map(({ cart }) => cart.lines)].map(told)).toEqual(Array(4).fill(expected))
})

it('tells the website of changes that come together at once, and of nothing else', async () => {
  const phone = new Phone()
  await phone.use(add('cap', 'hat', 'tie'))
  expect([told(website), questions]).toEqual(['1 cap, 1 hat, 1 tie', 2])
  Services.install({
    getProduct: async (id) => new Product({ ...sold(id), price: 20 }),
    getCartInfo: async () => website.map(entryOf),
  })
  await phone.use(({ cart }) => cart.refresh())
  expect([phone.cart.getSubTotal(), questions]).toEqual([60, 2])
})

it('shares all but what the shop has deleted, which stays where it was put into the cart', async () => {
  const phone = new Phone()
  const carts = () => [phone.cart.lines, website].map(told)
  await phone.use(add('cap'))
  deleted = 'hat'
  await phone.use(add('hat', 'tie'))
  expect(carts()).toEqual(['1 cap, 1 hat, 1 tie', '1 cap, 1 tie'])
  // From then on the cart goes without it at once.
  questions = 0
  await phone.use(look)
  await phone.use(change('tie', 2))
  expect([carts(), questions]).toEqual([['1 cap, 1 hat, 2 tie', '1 cap, 2 tie'], 3])
  deleted = 'cap'
  await phone.use(change('tie', 3))
  await phone.use(look)
  expect(carts()).toEqual(['1 cap, 1 hat, 3 tie', '1 hat, 3 tie'])
})

it('keeps the extras of a line where the website tells only how many there are', async () => {
  const phone = new Phone()
  await phone.use(add('gift'))
  const [line = expect.fail()] = website
  Services.install({
    getCartInfo: async () => [{ ...entryOf({ ...line, quantity: 2 }), choices: undefined }],
  })
  await phone.use(look)
  expect(told(phone.cart.lines)).toBe('2 gift Paper')
})

it('leaves bookings to the website', async () => {
  const phone = new Phone()
  const booking = { product: { id: 'cruise', type: 'booking', price: 450 }, quantity: 1, choices: [] }
  Services.install({ getCartInfo: async () => [booking, ...website.map(entryOf)] })
  await phone.use(look)
  await phone.use(add('cap'))
  expect([phone.cart.lines, website].map(told)).toEqual(['1 cap', '1 cap'])
})

it.each([
  ['tells its cart', 'getCartInfo', () => {}, '1 hat, 1 tie'],
  ['refuses this one, and says what has gone', 'getProduct', look, '1 cap, 1 hat, 1 tie'],
] as const)(
  'shares a cart with nobody who signs in while the website %s',
  async (_, question, before, here) => {
    const phone = new Phone()
    await new Phone().use(add('cap'))
    await phone.use(before)
    const answer: (asked: never) => Promise<unknown> = Services[question]
    Services.install({
      [question]: (asked: never) => {
        phone.signIn(new User({ id: '8', cookie: 'bob' }))
        return answer(asked)
      },
    })
    deleted = 'hat'
    await phone.use(add('hat', 'tie'))
    expect([website, phone.cart.lines].map(told)).toEqual(['1 cap', here])
  },
)

it('brings a guest’s cart to a website that only listens, once its shopper has signed in', async () => {
  await withSettings({ advancedSettings: { EnableSyncCartFromWebsite: false } }, async () => {
    const phone = new Phone()
    phone.signIn(undefined)
    await phone.use(add('cap'))
    await phone.use(signIn)
    expect(told(website)).toBe('1 cap')
  })
})
