/*
 * Checks which offer a grouped product gets from the state of its parts, and how many of each part
 * go into the cart. `groupOf` loads a group through a stubbed service that looks the ids up in
 * `parts`, so a case is described by its ids alone.
 */
import { expect, it } from 'vitest'
import { Product } from '@/entities/Product'
import { ProductAddons } from '@/entities/ProductAddons'
import { Services } from '@/services/Services'
import { AppModel } from '@/models/AppModel'
import { CartModel } from '@/models/cart/CartModel'
import { UserModel } from '@/models/UserModel'
import { GroupChoice } from './GroupChoice'

const cup = { type: 'simple', price: 2.1, inStock: true }
/**
 * Only `plain` and `scarce` can be added from the group; the others are out of stock, have
 * variations or require an add-on.
 */
const parts: Record<string, Product> = {
  plain: new Product({ ...cup, id: 'plain' }),
  scarce: new Product({ ...cup, id: 'scarce', manageStock: true, stockQuantity: 3 }),
  gone: new Product({ ...cup, id: 'gone', inStock: false }),
  sized: new Product({ ...cup, id: 'sized', type: 'variable' }),
  engraved: new Product({
    ...cup,
    id: 'engraved',
    addOns: [ProductAddons.fromJson({ name: 'Name', required: 1, options: [{ label: 'Name' }] })],
  }),
}

Services.install({ getProduct: async (id) => parts[id]! })

const groupOf = async (ids: string[], cart = new CartModel({}, {})) => {
  const group = new GroupChoice({ app: new AppModel(), user: new UserModel(), cart })
  await group.load(new Product({ groupedProducts: ids }))
  return group
}

it.each([
  ['parts', ['plain', 'sized', 'gone']],
  ['pages', ['sized', 'engraved', 'gone']],
  ['outOfStock', ['gone']],
])('offers "%s" where the parts are %j', async (offer, ids) => {
  expect((await groupOf(ids)).offer).toBe(offer)
})

it('takes of each part what the shopper wants, as far as the cart takes it', async () => {
  const cart = new CartModel({}, {})
  cart.addProductToCart({ product: parts['scarce']! })
  const group = await groupOf(Object.keys(parts), cart)
  // A part that the shopper hasn't touched counts as 0 and is left out.
  expect(group.additions).toEqual([])

  group.parts.forEach((part) => group.change(part, 9))
  group.change(parts['plain']!, 3)
  // Of the 9 wanted, `scarce` gets 2, as 1 of its 3 in stock is in the cart already. The parts
  // that can't be added here come to 0 and drop out.
  expect(group.additions.map(({ product, quantity }) => [product.id, quantity])).toEqual([
    ['plain', 3],
    ['scarce', 2],
  ])
  // 5 pieces at 2.1 each.
  expect(group.total).toBeCloseTo(10.5)
})
