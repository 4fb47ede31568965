import { advancedSettings } from '@/common/config'
import { printLog } from '@/common/log'
import { openStorage } from '@/common/storage'
import { isRecord, number, record, text } from '@/common/tools/read'
import type { OrderedCart } from '@/entities/buildOrderBody'
import type { CartLine } from '@/entities/CartLine'
import { Product } from '@/entities/Product'
import { ProductVariation } from '@/entities/ProductVariation'
import { Services } from '@/services/Services'
import type { CartChoice } from './CartPlatform'

/** What this device knows of that cart, also after a restart. */
interface Known {
  /** Whose cart on the website is the same as this one. */
  readonly customer?: string | undefined
  /** The cart has changed here since it was sent. */
  readonly isUnsent: boolean
}

const vendelo = openStorage('vendelo')

/** The cart that the shopper has on the shop's own website. */
export class WebsiteCart {
  #cart: OrderedCart
  #isSending = false
  #isBehind = false

  constructor(cart: OrderedCart) {
    this.#cart = cart
  }

  /**
   * What is in the cart by now, after this device and the website have told each other. Answers nothing when this cart is
   * the newer one. `isJoined` says that the website's lines come on top: they were never in this cart.
   */
  async load(cookie: string): Promise<{ lines: CartChoice[]; isJoined: boolean } | undefined> {
    const { customer, isUnsent } = await this.#read()
    const isSame = customer === this.#cart.user?.id
    if (isSame && isUnsent && advancedSettings.EnableSyncCartToWebsite) {
      await this.send()
      return undefined
    }
    const entries = await Services.getCartInfo(cookie)
    const known = [...this.#cart.lines]
    return {
      lines: entries.flatMap((entry) => readEntry(entry, known) ?? []),
      isJoined: !isSame,
    }
  }

  /** Sends the cart, one request at a time. If it changes meanwhile, it is sent once more afterwards. */
  async send(): Promise<void> {
    if (!advancedSettings.EnableSyncCartToWebsite) return
    this.#isBehind = true
    if (this.#isSending) return
    this.#isSending = true
    while (this.#isBehind) {
      this.#isBehind = false
      await this.#sendOnce().catch((error) => printLog(`[cart] not sent: ${String(error)}`))
    }
    this.#isSending = false
  }

  /** It changes here: until it is sent, the website has an older one. */
  async change(): Promise<void> {
    void vendelo.update('websiteCart', (known) => ({ ...record(known), isUnsent: true }))
    await this.send()
  }

  /** Both are the same now. */
  agree(customer: string | undefined): Promise<void> {
    const known: Known = { customer, isUnsent: false }
    return vendelo.set('websiteCart', known)
  }

  async #sendOnce(): Promise<void> {
    const customer = this.#cart.user?.id
    await Services.syncCartToWebsite(this.#cart)
    if (!this.#isBehind) await this.agree(customer)
  }

  async #read(): Promise<Known> {
    const { customer, isUnsent } = record(await vendelo.get('websiteCart'))
    return { customer: text(customer), isUnsent: isUnsent === true }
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
