import { number, records, type Json } from '../../../server/http/read.ts'
import { Refusal } from '../../../server/http/Refusal.ts'
import type { SimpleProduct, VariableProduct, Variation } from '../../content/index.ts'
import { invalidParameter } from '../http/refusals.ts'
import type { Cents } from '../money.ts'
import { canBeHad, priceInCents } from '../prices.ts'
import type { Shop } from '../Shop.ts'
import { readAddOns, readOptions, SentChoices, type Choice } from './choices.ts'

export interface CartLine {
  product: SimpleProduct | VariableProduct
  variation?: Variation
  quantity: number
  /** All pieces, with all that was chosen for them. */
  worth: Cents
  choices: Choice[]
}

/** The lines of a cart at the shop's own prices; what the client says about money is not looked at. */
export function readLines(shop: Shop, items: unknown): CartLine[] {
  const lines = records(items).map((item) => readLine(shop, item))
  if (lines.length === 0) {
    throw new Refusal(400, 'woocommerce_rest_cart_empty', 'Cannot create order from empty cart.')
  }
  for (const line of lines) checkAmount(shop, line, lines)
  return lines
}

/** Whatever its stock and its limits say. */
export function readLine(shop: Shop, item: Json): CartLine {
  const product = shop.products.get(number(item['product_id']))
  if (!product || shop.drafts.has(product.id)) {
    throw refuse('invalid_product', 'This product cannot be added to the cart.')
  }
  if (product.type !== 'simple' && product.type !== 'variable') {
    throw refuse('not_purchasable', 'Sorry, this product cannot be purchased.')
  }
  const quantity = number(item['quantity'])
  if (!Number.isInteger(quantity) || quantity < 1) {
    throw invalidParameter('line_items', 'line_items[0][quantity] must be greater than or equal to 1')
  }

  const sent = new SentChoices(item['meta_data'])
  const variation = product.type === 'variable' ? readVariation(product, item) : undefined
  const options = variation ? readOptions(shop, product, variation, sent) : []
  const price = priceInCents(itemOf({ product, variation }))
  const addOns = readAddOns(shop, product, { sent, price, quantity })
  sent.refuseTheRest()
  return {
    product,
    ...(variation && { variation }),
    quantity,
    worth: addOns.reduce((sum, addOn) => sum + addOn.worth, price * quantity),
    choices: [...options, ...addOns.map(({ choice }) => choice)],
  }
}

function readVariation(product: VariableProduct, item: Json): Variation {
  const id = number(item['variation_id'])
  if (Number.isNaN(id) || id === 0)
    throw refuse('missing_variation', `Please choose product options by visiting ${product.name}.`)
  const variation = product.variations.find((one) => one.id === id)
  if (!variation) throw refuse('invalid_variation', 'This product cannot be added to the cart.')
  return variation
}

/** What is priced and counted: the variation, or else the product. */
export function itemOf(line: Pick<CartLine, 'product'> & { variation?: Variation | undefined }) {
  return line.variation ?? (line.product as SimpleProduct)
}

/** Limits hold for all lines of one product together, stock for all lines of one variation. */
function checkAmount(shop: Shop, line: CartLine, lines: readonly CartLine[]): void {
  const { product } = line
  const item = itemOf(line)
  const wanted = count(lines.filter((other) => itemOf(other).id === item.id))
  const stock = shop.stockOf(item)
  if (!canBeHad(stock)) {
    throw refuse(
      'out_of_stock',
      `Sorry, "${product.name}" is not in stock. Please edit your cart and try again. We apologize for any inconvenience caused.`,
    )
  }
  if (typeof stock === 'number' && wanted > stock) {
    throw refuse(
      'not_enough_stock',
      `Sorry, we do not have enough "${product.name}" in stock to fulfill your order (${stock} available). We apologize for any inconvenience caused.`,
    )
  }

  const pieces = count(lines.filter((other) => other.product.id === product.id))
  if (product.minQuantity && pieces < product.minQuantity) {
    throw refuse(
      'below_minimum',
      `The minimum allowed quantity for ${product.name} is ${product.minQuantity} - please increase the quantity in your cart.`,
    )
  }
  if (product.maxQuantity && pieces > product.maxQuantity) {
    throw refuse(
      'above_maximum',
      `The maximum allowed quantity for ${product.name} is ${product.maxQuantity} - please decrease the quantity in your cart.`,
    )
  }
}

function count(lines: readonly CartLine[]): number {
  return lines.reduce((sum, { quantity }) => sum + quantity, 0)
}

function refuse(code: string, message: string): Refusal {
  return new Refusal(400, `woocommerce_rest_cart_${code}`, message)
}

export function subtotalOf(lines: readonly CartLine[]): Cents {
  return lines.reduce((sum, { worth }) => sum + worth, 0)
}
