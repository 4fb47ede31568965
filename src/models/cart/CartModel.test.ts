import { beforeEach, describe, expect, it } from 'vitest'
import { withSettings } from '@/common/config/withSettings'
import { productGone, ShopError } from '@/common/http/ShopError'
import { openStorage } from '@/common/storage'
import { AddonsOption } from '@/entities/AddonsOption'
import { Address } from '@/entities/Address'
import { Attribute } from '@/entities/Attribute'
import { hasGoneExtra, isSoldOut } from '@/entities/CartLine'
import { Coupon } from '@/entities/Coupon'
import { Order } from '@/entities/Order'
import { Point } from '@/entities/Point'
import { Product } from '@/entities/Product'
import { ProductAddons } from '@/entities/ProductAddons'
import { ProductAttribute } from '@/entities/ProductAttribute'
import { ProductVariation } from '@/entities/ProductVariation'
import { ShippingMethod } from '@/entities/ShippingMethod'
import { User } from '@/entities/User'
import { Services } from '@/services/Services'
import { PointModel } from '../PointModel'
import { CartModel } from './CartModel'
import { unitPrice } from './totals'

const vendelo = openStorage('vendelo')
const paper = new AddonsOption({ parent: 'Wrapping', label: 'Paper', price: 2.5 })
const wrapping = new ProductAddons({ name: 'Wrapping', required: true, options: [paper] })

const cap = new Product({ id: '16', name: 'Cap', price: 16, type: 'simple' })
const few = new Product({ ...cap, id: '17', manageStock: true, stockQuantity: 3 })
const ordered = new Product({ ...few, id: '18', backordersAllowed: true })
const packs = new Product({ ...few, id: '19', stockQuantity: 9, minQuantity: 2, maxQuantity: 5 })
const gift = new Product({ ...cap, id: '20', addOns: [wrapping] })
const shirt = new Product({ id: '10', name: 'Shirt', price: 15, type: 'variable' })
const red = new ProductVariation({
  id: '24',
  price: 20,
  inStock: true,
  stockQuantity: 4,
  attributes: [new Attribute({ id: '1', name: 'Color', option: 'Red' })],
})

/** Sizes that share the product's stock of 3, as the shop tells it. */
const [small, large] = ['27', '28'].map((id) =>
  ProductVariation.fromJson({ id, price: 9, in_stock: true, manage_stock: 'parent', stock_quantity: 3 }),
)

const wrapped = (product: Product) => new Product({ ...product, addonsOptions: [paper] })
const ann = { user: new User({ id: '7' }) }
const quantities = (cart: CartModel) => cart.lines.map((line) => [line.product.id, line.quantity])

beforeEach(() => Promise.all(['cart', 'websiteCart'].map((item) => vendelo.remove(item))))

type Addition = Parameters<CartModel['addProductToCart']>[0]

describe('adding to the cart', () => {
  it.each<[what: string, additions: Addition[], answer: string, held: number[]]>([
    ['the limit at once', [{ product: cap, quantity: 10 }], '', [10]],
    ['more than the limit', [{ product: cap, quantity: 11 }], 'You can only purchase 10 of this product', []],
    [
      'more than the limit in two steps',
      [
        { product: cap, quantity: 9 },
        { product: cap, quantity: 5 },
      ],
      'You can only purchase 10 of this product',
      [9],
    ],
    [
      'with extras what has reached the limit without',
      [{ product: cap, quantity: 10 }, { product: wrapped(cap) }],
      'You can only purchase 10 of this product',
      [10],
    ],
    [
      'more than there is',
      [
        { product: few, quantity: 2 },
        { product: few, quantity: 2 },
      ],
      'Currently we only have 3 of this product',
      [2],
    ],
    ['what is on backorder', [{ product: ordered, quantity: 5 }], '', [5]],
    ['too few', [{ product: packs }], 'Minimum quantity is 2', []],
    ['too many', [{ product: packs, quantity: 6 }], 'You can only purchase 5 of this product', []],
    [
      'too few of what nobody counts',
      [{ product: new Product({ ...cap, minQuantity: 2 }) }],
      'Minimum quantity is 2',
      [],
    ],
    ['without a required extra', [{ product: gift }], 'Please select the required options!', []],
    ['with a required extra', [{ product: wrapped(gift) }], '', [1]],
    [
      'a variation with an open attribute',
      [{ product: shirt, variation: red, options: { Color: 'Red', Size: undefined } }],
      'Please choose an option for each attribute of the product',
      [],
    ],
    [
      'a variable product without its variation',
      [{ product: shirt }],
      'Please choose an option for each attribute of the product',
      [],
    ],
    [
      'two sizes of a variation that there are 4 of',
      [
        { product: shirt, variation: red, quantity: 3, options: { Color: 'Red', Size: 'L' } },
        { product: shirt, variation: red, quantity: 2, options: { Color: 'Red', Size: 'M' } },
      ],
      'Currently we only have 4 of this product',
      [3],
    ],
    [
      'a variation on backorder, of which there are 4',
      [
        {
          product: shirt,
          variation: new ProductVariation({ ...red, backordersAllowed: true }),
          quantity: 6,
          options: { Color: 'Red', Size: 'L' },
        },
      ],
      '',
      [6],
    ],
    [
      'two variations that share a stock of 3',
      [
        { product: shirt, variation: small, quantity: 2 },
        { product: shirt, variation: large, quantity: 2 },
      ],
      'Currently we only have 3 of this product',
      [2],
    ],
    [
      'the same choice in another order',
      [
        { product: shirt, variation: red, options: { Color: 'Red', Size: 'L' } },
        { product: shirt, variation: red, options: { Size: 'L', Color: 'Red' } },
      ],
      '',
      [2],
    ],
  ])('%s', (_, additions, answer, held) => {
    const cart = new CartModel({}, {})
    const answers = additions.map((addition) => cart.addProductToCart(addition))
    expect(answers.at(-1)).toBe(answer)
    expect(cart.lines.map(({ quantity }) => quantity)).toEqual(held)
  })

  it.each([
    { what: 'up to the stock', product: few, from: 1, to: 3, answer: '' },
    { what: 'above it', product: few, from: 1, to: 4, answer: 'Currently we only have 3 of this product' },
    { what: 'on backorder', product: ordered, from: 5, to: 4, answer: '' },
    { what: 'below the minimum', product: packs, from: 3, to: 1, answer: 'Minimum quantity is 2' },
    {
      what: 'above the limit',
      product: cap,
      from: 1,
      to: 11,
      answer: 'You can only purchase 10 of this product',
    },
  ])('changes a quantity $what', ({ product, from, to, answer }) => {
    const cart = new CartModel({}, {})
    cart.addProductToCart({ product, quantity: from })
    expect(cart.updateQuantity(product.id, to)).toBe(answer)
    expect(cart.totalCartQuantity).toBe(answer ? from : to)
  })

  it('lowers step by step what has become too many', async () => {
    const cart = new CartModel({}, {})
    cart.addProductToCart({ product: cap, quantity: 5 })
    const answers = await withSettings({ cartLimits: { maxAllowQuantity: 2 } }, async () =>
      [4, 5].map((quantity) => cart.updateQuantity('16', quantity)),
    )
    expect(answers).toEqual(['', 'You can only purchase 2 of this product'])
  })

  it('leaves the other lines as they are, so that only the changed one is drawn again', () => {
    const cart = new CartModel({}, {})
    cart.addProductToCart({ product: cap })
    cart.addProductToCart({ product: few })
    const before = cart.lines
    cart.addProductToCart({ product: few })
    expect(cart.lines[0]).toBe(before[0])
    expect(cart.lines[1]).not.toBe(before[1])
  })
})

describe('the cart on the device', () => {
  async function restart(): Promise<CartModel> {
    const cart = new CartModel({}, {})
    await cart.ready
    return cart
  }

  it('is the same after a restart, whatever the limits say by then', async () => {
    const cart = new CartModel({}, {})
    cart.addProductToCart({ product: cap, quantity: 1 })
    cart.addProductToCart({ product: few, quantity: 2 })
    cart.addProductToCart({ product: cap, quantity: 2 })
    cart.addProductToCart({ product: wrapped(gift) })
    cart.addProductToCart({ product: shirt, variation: red, options: { Color: 'Red', Size: 'L' } })
    cart.updateQuantity('16', 5)
    cart.removeItemFromCart('17')
    const restored = await withSettings({ cartLimits: { maxAllowQuantity: 1 } }, restart)
    expect(restored.lines.map((line) => line.key)).toEqual(cart.lines.map((line) => line.key))
    expect(quantities(restored)).toEqual([
      ['16', 5],
      ['20', 1],
      ['10', 1],
    ])
    expect(restored.getSubTotal()).toBe(cart.getSubTotal())
    expect(restored.lines[2]).toEqual(cart.lines[2])
  })

  it('has a line back in its place when its removal is taken back', async () => {
    const cart = new CartModel({}, {})
    for (const product of [cap, few, wrapped(gift)]) cart.addProductToCart({ product })
    cart.addProductToCart({ product: few, quantity: 2 })
    const undo = cart.removeItemFromCart('17')
    cart.updateQuantity('16', 4)
    undo()
    undo()
    const lines = [
      ['16', 4],
      ['17', 3],
      ['20', 1],
    ]
    expect([quantities(cart), quantities(await restart())]).toEqual([lines, lines])
  })

  it('holds what two windows add at the same time', async () => {
    const [one, other] = await Promise.all([restart(), restart()])
    one.addProductToCart({ product: cap })
    other.addProductToCart({ product: few })
    one.addProductToCart({ product: cap })
    expect(quantities(await restart())).toEqual([
      ['16', 2],
      ['17', 1],
    ])
  })

  it('holds what is added while it is being read', async () => {
    new CartModel({}, {}).addProductToCart({ product: cap })
    const cart = new CartModel({}, {})
    cart.addProductToCart({ product: cap })
    await cart.ready
    expect(quantities(cart)).toEqual([['16', 2]])
  })

  it('loses an entry that cannot be read, and no other', async () => {
    new CartModel({}, {}).addProductToCart({ product: cap })
    await vendelo.update('cart', (entries) => [null, { product: 'Cap' }, ...(entries as []), { quantity: 1 }])
    expect(quantities(await restart())).toEqual([['16', 1]])
  })
})

describe('what is to be paid', () => {
  const vendors = [5, 2.5].map((cost) => ({ shippingMethods: [new ShippingMethod({ cost })] }))

  it.each([
    { what: 'lines, extras and taxes', taxes: 1.1, total: 59.6 },
    { what: 'each store ships', shipping: vendors, total: 66 },
    { what: 'a coupon', discount: 8.5, total: 50 },
    { what: 'a coupon above the price', discount: 90, shipping: vendors, total: 7.5 },
    { what: 'points', reward: 8.5, total: 50 },
    { what: 'more points than needed', discount: 50, reward: 20, total: 0, spent: 8.5 },
    { what: 'fewer points than were chosen', reward: 8.5, points: 20, total: 51.84, spent: 6.66 },
    { what: 'points that are gone by now', reward: 8.5, points: 0, total: 58.5, spent: 0 },
    { what: 'taxes, which points can’t pay', reward: 60, taxes: 2, total: 2, spent: 58.5 },
    { what: 'all of it', discount: 8.5, reward: 10, taxes: 2, shipping: vendors, total: 49.5 },
  ])('$what', ({ discount, reward = 0, points = 1000, taxes = 0, shipping = [], total, spent = reward }) => {
    const balance = new PointModel(ann)
    balance.loaded.value = new Point({ points, cartPriceRate: 1, cartPointsRate: 3 })
    const cart = new CartModel({ currencyCode: 'USD', currencyRate: { USD: 0.27 } }, ann, balance)
    cart.addProductToCart({ product: wrapped(cap), quantity: 2 })
    cart.addProductToCart({ product: shirt, variation: red, options: { Color: 'Red' } })
    cart.addProductToCart({ product: new Product({ id: '1', price: 1.5, salePrice: 1 }) })
    if (discount) Object.assign(cart.coupon, { couponObj: new Coupon({ code: 'save' }), discount })
    cart.setRewardTotal(reward)
    cart.setSelectedMethods(shipping)
    cart.setTaxesTotal(taxes)
    expect(cart.getSubTotal()).toBe(58.5)
    expect(cart.getTotal()).toBe(total)
    expect(cart.rewardTotal).toBe(spent)
  })

  it('counts an extra for each piece, once, or by the price', () => {
    const cart = new CartModel({}, ann)
    const ring = new Product({ id: '5', type: 'variable', price: 150 })
    const addonsOptions = [
      new AddonsOption({ parent: 'Box', label: 'Wood', price: 4, priceType: 'quantity_based' }),
      new AddonsOption({ parent: 'Engraving', label: 'Ann', price: 15, priceType: 'flat_fee' }),
      new AddonsOption({ parent: 'Insurance', label: 'Yes', price: 10, priceType: 'percentage_based' }),
    ]
    const variation = new ProductVariation({ id: '6', price: 200 })
    cart.addProductToCart({ product: new Product({ ...ring, addonsOptions }), variation, quantity: 2 })
    expect(cart.getSubTotal()).toBe(400 + 8 + 15 + 40)
    expect(cart.lines.map(unitPrice)).toEqual([231.5])
  })

  it.each<[what: string, change: (cart: CartModel) => void]>([
    ['lines', (cart) => cart.updateQuantity('16', 2)],
    ['points', (cart) => cart.setRewardTotal(1)],
    ['address', (cart) => cart.setAddress(new Address())],
    ['shipping', (cart) => cart.setSelectedMethods(vendors)],
    ['everything', (cart) => cart.clearCart()],
  ])('has no taxes from before a change of %s', (_, change) => {
    const cart = new CartModel({}, ann)
    cart.addProductToCart({ product: cap })
    cart.setTaxesTotal(2)
    change(cart)
    expect(cart.taxesTotal).toBe(0)
  })
})

it('learns what the shop sells by now, also for the next start', async () => {
  const shop: Record<string, () => Product> = {
    16: () => new Product({ ...cap, price: 18, inStock: true }),
    17: () => {
      throw new ShopError('refused', 'Invalid ID.', { code: productGone })
    },
    10: () => new Product({ ...shirt, inStock: true }),
    19: () => new Product({ ...packs, price: undefined, inStock: true }),
    18: () => {
      throw new ShopError('refused', 'Invalid signature.', { code: 'woocommerce_rest_authentication_error' })
    },
  }
  Services.install({
    getProduct: async (id) => shop[id]!(),
    getProductVariations: async () => [new ProductVariation({ ...red, inStock: false })],
  })
  const cart = new CartModel({}, {})
  await cart.ready
  cart.addProductToCart({ product: cap, quantity: 2 })
  cart.addProductToCart({ product: new Product({ ...few, inStock: true }) })
  cart.addProductToCart({ product: shirt, variation: red, options: { Color: 'Red' } })
  cart.addProductToCart({ product: new Product({ ...ordered, inStock: true }) })
  cart.addProductToCart({ product: new Product({ ...packs, inStock: true }), quantity: 2 })
  const added = cart.lines
  await cart.refresh()
  const found = cart.lines.map((line) => [line.product.id, unitPrice(line), isSoldOut(line)])
  expect(found).toEqual([
    ['16', 18, false],
    ['17', 16, true],
    ['10', 20, true],
    ['18', 16, false],
    ['19', 16, true],
  ])
  expect(cart.lines[3]).toBe(added[3])
  const later = new CartModel({}, {})
  await later.ready
  expect(later.lines.map((line) => [line.product.id, unitPrice(line), isSoldOut(line)])).toEqual(found)
})

it.each([
  ['Verpackung', ['Schleife', 'Karte']],
  ['Wrapping', ['Bow', 'Karte']],
])('keeps what was chosen when the shop answers in another language: %s, %s', async (gruppe, extras) => {
  const offer = (lang: string, color: string, blue: string, group: string, [bow = '', card = '']: string[]) =>
    new Product({
      ...shirt,
      lang,
      name: color,
      inStock: true,
      attributes: [
        new ProductAttribute({ name: color, slug: 'pa_color', options: [{ name: blue, slug: 'blue' }] }),
        new ProductAttribute({ name: `${color} 2`, slug: `${color}-2`, options: [{ name: `${blue} 2` }] }),
      ],
      addOns: [
        new ProductAddons({
          name: group,
          type: 'checkbox',
          options: [bow, card].map((label, i) => new AddonsOption({ parent: group, label, price: i })),
        }),
      ],
    })
  const english = offer('en', 'Colour', 'Blue', 'Wrapping', ['Bow', 'Card'])
  const german = offer('de', 'Farbe', 'Blau', gruppe, extras)
  const cart = new CartModel({ langCode: 'de' }, {})
  await cart.ready
  const addonsOptions = english.addOns[0]?.options.slice(1) ?? []
  const variation = new ProductVariation({ ...red, attributes: [] })
  const addition = { variation, quantity: 2 }
  cart.addProductToCart({
    ...addition,
    product: new Product({ ...english, addonsOptions }),
    options: { Colour: 'Blue', 'Colour 2': 'Blue 2' },
  })
  Services.install({ getProduct: async () => german, getProductVariations: async () => [variation] })
  await cart.refresh()
  const [line = expect.fail()] = cart.lines
  expect([line.options, line.addons[0]?.label, hasGoneExtra(line)]).toEqual([
    { Farbe: 'Blau', 'Farbe 2': 'Blau 2' },
    'Karte',
    false,
  ])
  expect(Order.toJson(cart, undefined, false).line_items).toMatchObject([
    {
      meta_data: [
        { key: 'attribute_pa_color', value: 'blue' },
        { key: 'attribute_Farbe-2', value: 'Blau 2' },
        { value: 'Karte' },
      ],
    },
  ])
  cart.addProductToCart({
    ...addition,
    product: new Product({ ...german, addonsOptions: german.addOns[0]?.options.slice(1) ?? [] }),
    options: { Farbe: 'Blau', 'Farbe 2': 'Blau 2' },
  })
  expect(cart.lines).toHaveLength(1)
})

it('learns what an extra costs by now, and marks one that the shop has renamed', async () => {
  const card = new AddonsOption({ parent: 'Wrapping', label: 'Card', price: 1 })
  const offer = (...options: AddonsOption[]) =>
    new Product({ ...gift, inStock: true, addOns: [new ProductAddons({ ...wrapping, options })] })
  const cart = new CartModel({}, {})
  await cart.ready
  cart.addProductToCart({ product: new Product({ ...offer(paper, card), addonsOptions: [paper, card] }) })
  const found = () => cart.lines.map((line) => [unitPrice(line), hasGoneExtra(line)])
  expect(found()).toEqual([[19.5, false]])

  const dearer = new AddonsOption({ ...paper, price: 4 })
  Services.install({ getProduct: async () => offer(dearer, card) })
  await cart.refresh()
  expect(found()).toEqual([[21, false]])
  Services.install({ getProduct: async () => offer(dearer, new AddonsOption({ ...card, label: 'Note' })) })
  await cart.refresh()
  expect(found()).toEqual([[21, true]])
})
