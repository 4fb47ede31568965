/*
 * Checks what a product page offers, how the cart bounds the quantity, and what is chosen when a
 * product with variations opens. `open` builds a model from the product as a card knew it and
 * doesn't load it, so those tests rest on the known fields, the cart and the user's downloads. The
 * last test loads products from the demo shop instead, because variations only come with the full
 * product.
 */
import { runInAction } from 'mobx'
import { expect, it } from 'vitest'
import { Product } from '@/entities/Product'
import { ProductAddons } from '@/entities/ProductAddons'
import { User } from '@/entities/User'
import { openDemoShop } from '@/services/testShop'
import { AppModel } from '@/models/AppModel'
import { CartModel } from '@/models/cart/CartModel'
import { DownloadModel } from '@/models/DownloadModel'
import { UserModel } from '@/models/UserModel'
import { catalogue } from '@/../demo-shop/content/index.ts'
import { withOddNames } from '@/../demo-shop/content/oddNames.ts'
import type { Offer } from './offer'
import { PurchaseModel } from './PurchaseModel'

/**
 * `offerOf` keeps a product out of the app's cart when a required group of add-ons has no options
 * to choose from.
 */
const wantsFile = ProductAddons.fromJson({ type: 'file_upload', required: 1, options: [{ label: 'Photo' }] })
/**
 * Each case overrides only the fields that it is about. The price of 5 also gives the expected
 * totals further down.
 */
const cup = { id: '1', type: 'simple', price: 5, inStock: true }

/** The page of a product that came from a card, with some pieces of it already in the cart. */
function open(
  fields: Partial<Product>,
  held = 0,
  user = new UserModel(),
  download = new DownloadModel(user),
) {
  const known = new Product({ ...cup, ...fields })
  const cart = new CartModel({}, {})
  // The pieces pass the cart's own check, where an empty answer means that they were taken. A
  // setup that the cart refuses fails here and not in a later expectation.
  if (held > 0) expect(cart.addProductToCart({ product: known, quantity: held })).toBe('')
  return new PurchaseModel({ id: known.id, known }, { app: new AppModel(), cart, download, user })
}

// Nothing is loaded, so the kinds with variations stay at 'loading' while the known fields settle
// the rest. The order of the checks in `offerOf` matters: stock comes before the other shop, which
// is why a sold-out external product is 'outOfStock'.
it.each<[what: string, fields: Partial<Product>, offer: Offer]>([
  ['a thing in stock', {}, 'buy'],
  ['a thing that is sold out', { inStock: false }, 'outOfStock'],
  ['a thing without a price', { price: undefined }, 'unavailable'],
  [
    'a thing that needs a file from the shopper',
    { addOns: [wantsFile], permalink: 'https://a/1' },
    'website',
  ],
  ['a kind that only the website sells', { type: 'bundle', permalink: 'https://a/1' }, 'website'],
  ['such a kind without a page', { type: 'bundle' }, 'unavailable'],
  ['a subscription with variations, before they are known', { type: 'variable-subscription' }, 'loading'],
  ['a thing with variations, before they are known', { type: 'variable' }, 'loading'],
  ['a thing of another shop', { type: 'external' }, 'external'],
  ['a thing that the other shop has sold out', { type: 'external', inStock: false }, 'outOfStock'],
  ['a file', { isDownloadable: true }, 'buy'],
  ['a group', { type: 'grouped' }, 'parts'],
  ['an evening', { type: 'booking' }, 'booking'],
])('offers %s', (_, fields, offer) => {
  expect(open(fields).offer).toBe(offer)
})

it('offers a file for download as soon as the shop says that it was bought, until its buyer signs out', () => {
  const user = new UserModel()
  const download = new DownloadModel(user)
  // The model shares `user` and `download` with the test, so signing in and the list of files
  // reach it without a call.
  const purchase = open({ isDownloadable: true }, 0, user, download)
  const have = (...ids: string[]) =>
    runInAction(() => {
      download.loaded.value = ids.map((productId) => ({ productId, orderId: '', name: '', url: '' }))
    })
  // Signed in, but without a list yet: the downloads are undefined, and the offer has to wait for
  // them.
  runInAction(() => (user.owner = new User({ id: '7', cookie: 'ann|1' })))
  expect(purchase.offer).toBe('loading')
  // A list that lacks product 1 is an answer too, and settles that it can be bought.
  have('2')
  expect(purchase.offer).toBe('buy')
  have('2', '1')
  expect(purchase.offer).toBe('download')
  // The test leaves the list as it is, so signing out alone has to take the download away.
  runInAction(() => (user.owner = undefined))
  expect(purchase.offer).toBe('buy')
})

// `from` is both the least quantity and the one shown at first, `to` the most. A pack of at least
// 2 starts at 2 in an empty cart; with 2 held already, 1 more is enough, and the limit of 10
// leaves 8.
it.each<[what: string, fields: Partial<Product>, held: number, from: number, to: number, reason: string]>([
  ['all that the cart takes', {}, 0, 1, 10, 'You can only purchase 10 of this product'],
  ['what is left of the limit', {}, 7, 1, 3, 'You can only purchase 10 of this product'],
  [
    'what is left in stock',
    { manageStock: true, stockQuantity: 4 },
    1,
    1,
    3,
    'Currently we only have 4 of this product',
  ],
  ['a pack', { minQuantity: 2, maxQuantity: 6 }, 0, 2, 6, 'You can only purchase 6 of this product'],
  ['more of a pack', { minQuantity: 2 }, 2, 1, 8, 'You can only purchase 10 of this product'],
])('lets the shopper choose %s', (_, fields, held, from, to, reason) => {
  const purchase = open(fields, held)
  expect([purchase.quantity, purchase.leastQuantity]).toEqual([from, from])
  // 99 is above the limit in each case, so the quantity is cut to `to`, and `limitReached` gives
  // the cart's reason against one more.
  purchase.changeQuantity(99)
  expect([purchase.quantity, purchase.total, purchase.limitReached]).toEqual([to, to * 5, reason])
})

it.each([
  ['the colour that the owner has preset', '900000', ['Красный']],
  ['a preset whose slug was edited', '900050', ['Weiß']],
  ['the smallest size, though the shop sends the largest first', '1150', ['S']],
])('opens a product with %s', async (_, id, chosen) => {
  openDemoShop({ catalogue: withOddNames(catalogue) })
  const user = new UserModel()
  const models = { app: new AppModel(), cart: new CartModel({}, {}), download: new DownloadModel(user), user }
  // Without `known` the model has no product until `load` is done, so the expectations have to
  // come after it.
  const purchase = new PurchaseModel({ id }, models)
  await purchase.load()
  // No option is tapped, so the selection is what `startChoice` made of the loaded product.
  expect(Object.values(purchase.choice.selection)).toEqual(chosen)
  // A variable product gets 'buy' only when a variation was found, so the names in the selection
  // alone wouldn't be enough.
  expect(purchase.offer).toBe('buy')
  const options = purchase.attributes.flatMap(({ name, options }) => options.map((one) => [name, one.name]))
  expect(options.map(([name = '', option = '']) => purchase.optionState(name, option))).toEqual(
    options.map(() => 'available'),
  )
})
