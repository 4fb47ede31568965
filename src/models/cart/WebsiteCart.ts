import { advancedSettings } from '@/common/config'
import { printLog } from '@/common/log'
import { isRecord, number, record } from '@/common/tools/read'
import type { OrderedCart } from '@/entities/buildOrderBody'
import type { CartLine } from '@/entities/CartLine'
import { Product } from '@/entities/Product'
import { ProductVariation } from '@/entities/ProductVariation'
import { Services } from '@/services/Services'
import type { CartChoice } from './CartPlatform'

/** The cart that the shopper has on the shop's own website. */
export class WebsiteCart {
  #cart: OrderedCart
  #isSending = false
  #isBehind = false

  constructor(cart: OrderedCart) {
    this.#cart = cart
  }

  async load(cookie: string): Promise<CartChoice[]> {
    const entries = await Services.getCartInfo(cookie)
    const known = [...this.#cart.lines]
    return entries.flatMap((entry) => readEntry(entry, known) ?? [])
  }

  /** Sends the cart, one request at a time. If it changes meanwhile, it is sent once more afterwards. */
  async send(): Promise<void> {
    if (!advancedSettings.EnableSyncCartToWebsite) return
    this.#isBehind = true
    if (this.#isSending) return
    this.#isSending = true
    while (this.#isBehind) {
      this.#isBehind = false
      await Services.syncCartToWebsite(this.#cart).catch((error) =>
        printLog(`[cart] not sent: ${String(error)}`),
      )
    }
    this.#isSending = false
  }
}

/**
 * The website tells neither extras nor the options that a variation leaves open. They come from the line of `known` with
 * the same goods, each line once.
 */
function readEntry(entry: unknown, known: CartLine[]): CartChoice | undefined {
  const from = record(entry)
  const product = Product.fromJson(from.product)
  const quantity = number(from.quantity) ?? 0
  if (!product.id || quantity < 1) return undefined
  const variation = isRecord(from.variation) ? ProductVariation.fromJson(from.variation) : undefined
  const same = known.findIndex(
    (line) => line.product.id === product.id && line.variation?.id === variation?.id,
  )
  const [line] = same < 0 ? [] : known.splice(same, 1)
  const options = variation?.attributes.map(({ name, option = '' }) => [name, option]) ?? []
  return {
    product,
    quantity,
    variation,
    options: line?.options ?? Object.fromEntries(options),
    addons: line?.addons ?? [],
  }
}
