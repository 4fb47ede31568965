/*
 * Checks how ticks and typed texts become the add-ons of a product, and whether the cart then
 * takes it. Each case is a list of steps that turn one selection into the next. The last selection
 * goes through `chosenOptions` into an empty cart, whose answer is the refusal, or an empty text
 * when it accepts.
 */
import { expect, it } from 'vitest'
import { Product } from '@/entities/Product'
import type { ProductAddons } from '@/entities/ProductAddons'
import { CartModel } from '@/models/cart/CartModel'
import { chosenOptions, clearGroup, toggleOption, typeText, type SelectedOptions } from './addons'

const option = (label: string, price = '', isDefault = false) => ({
  label,
  price,
  default: isDefault ? '1' : '0',
})
/**
 * 'Box' is in two groups, so a choice has to be kept by group as well as by label. 'Ribbon' is the
 * only preset. The first two groups are required, the last isn't.
 */
const groups = [
  { name: 'Gift-wrap', type: 'multiple_choice', required: 1, options: [option('Paper'), option('Box', '5')] },
  { name: 'Card', type: 'custom_textarea', required: 1, options: [option('From'), option('To')] },
  { name: 'Extras', type: 'checkbox', options: [option('Box', '7'), option('Ribbon', '2', true)] },
]
const bouquet = Product.fromJson({
  id: 1,
  name: 'Bouquet',
  price: 20,
  in_stock: true,
  meta_data: [{ key: '_product_addons', value: groups }],
})
/**
 * The cast holds as long as `addOns` has the three groups in the order above.
 */
const [wrap, card, extras] = bouquet.addOns as [ProductAddons, ProductAddons, ProductAddons]

type Step = (selected: SelectedOptions) => SelectedOptions
const tick =
  (group: ProductAddons, index: number): Step =>
  (selected) =>
    toggleOption(selected, group, group.options[index]!)
const type =
  (field: string, text: string): Step =>
  (selected) =>
    typeText(selected, card, { field, text })

// The labels come in the order of the page, not of the steps: 'To' typed before 'From' still gives
// 'Bo', 'Ann'. One text is enough for the required card, and a text of blanks counts as none.
it.each<[what: string, steps: Step[], chosen: string[], refusal: string]>([
  ['the preset alone', [], ['Ribbon'], 'Please select the required options!'],
  [
    'one of several',
    [tick(wrap, 0), tick(wrap, 1)],
    ['Box', 'Ribbon'],
    'Please select the required options!',
  ],
  ['a required text', [tick(wrap, 0), type('To', 'Anne-Marie')], ['Paper', 'Anne-Marie', 'Ribbon'], ''],
  [
    'two texts in one group',
    [tick(wrap, 1), type('To', 'Ann'), type('From', 'Bo')],
    ['Box', 'Bo', 'Ann', 'Ribbon'],
    '',
  ],
  [
    'a text of blanks',
    [tick(wrap, 0), type('To', 'A'), type('To', ' ')],
    ['Paper', 'Ribbon'],
    'Please select the required options!',
  ],
  [
    'the same label in another group',
    [tick(extras, 0), type('To', 'Ann')],
    ['Ann', 'Box', 'Ribbon'],
    'Please select the required options!',
  ],
  [
    'what is ticked off again',
    [tick(wrap, 0), type('To', 'A'), tick(extras, 1), tick(extras, 0), tick(extras, 0)],
    ['Paper', 'A'],
    '',
  ],
  [
    'nothing in a group that was cleared',
    [tick(wrap, 0), (selected) => clearGroup(selected, wrap)],
    ['Ribbon'],
    'Please select the required options!',
  ],
])('takes %s into the cart', (_, steps, chosen, refusal) => {
  // Starts with no group touched, so the preset counts. Once a step has changed 'Extras', the
  // group has an entry of its own, and even an empty one keeps 'Ribbon' from coming back.
  const selected = steps.reduce((selected, step) => step(selected), {} as SelectedOptions)
  const addonsOptions = chosenOptions(bouquet, selected)
  expect(addonsOptions.map(({ label }) => label)).toEqual(chosen)
  const cart = new CartModel({}, {})
  expect(cart.addProductToCart({ product: new Product({ ...bouquet, addonsOptions }) })).toBe(refusal)
})
