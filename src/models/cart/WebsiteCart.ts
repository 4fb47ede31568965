import { advancedSettings } from '@/common/config'
import { isRefusal } from '@/common/http/ShopError'
import { printLog } from '@/common/log'
import { openStorage } from '@/common/storage'
import { record, text } from '@/common/tools/read'
import type { OrderedCart } from '@/entities/buildOrderBody'
import { hasGoneExtra, isSoldOut, type CartLine } from '@/entities/CartLine'
import { Services } from '@/services/Services'
import type { CartLines } from './CartLines'
import type { CartChoice } from './CartPlatform'
import { readWebsiteLines } from './readWebsiteLines'

/** How many there are of each product or variation: "2", or "2+1" for two lines with different extras. */
type Quantities = Readonly<Record<string, string | undefined>>

/** In the place of a quantity that was sent and not confirmed: the website has either. */
const UNSURE = '?'

const vendelo = openStorage('vendelo')

/**
 * The cart that the shopper has on the shop's own website, and on other devices. What was changed here since both carts were
 * the same counts; everything else is as the website has it.
 */
export class WebsiteCart {
  #cart: OrderedCart
  #content: CartLines
  #renewLines: () => Promise<void>
  #last: Promise<void> = Promise.resolve()
  #waiting: Promise<void> | undefined

  /** `renewLines` finds out what the shop still sells. */
  constructor(cart: OrderedCart, content: CartLines, renewLines: () => Promise<void>) {
    this.#cart = cart
    this.#content = content
    this.#renewLines = renewLines
  }

  /** Makes both carts the same. Rejects when the website doesn't tell its own. */
  async join(): Promise<void> {
    if (advancedSettings.EnableSyncCartFromWebsite) await this.#inTurn(() => this.#join())
    // The order needn't wait for a website that only listens.
    else void this.follow().catch((error: unknown) => printLog(`[cart] ${String(error)}`))
  }

  /** The same after a change here. Changes that come together go together. */
  async follow(): Promise<void> {
    if (!advancedSettings.EnableSyncCartToWebsite) return
    this.#waiting ??= this.#inTurn(async () => {
      this.#waiting = undefined
      const { user } = this.#cart
      if (!user) return
      const agreed = await read(user.id)
      // What the website itself has told is no news to it.
      if (changes(quantitiesOf(this.#linesFor(agreed)), agreed).length > 0) await this.#join()
    })
    await this.#waiting
  }

  /** One time after the other, over all windows of the app. */
  #inTurn(work: () => Promise<void>): Promise<void> {
    // Over plain http there are no locks.
    const { locks } = globalThis.navigator ?? {}
    this.#last = this.#last.catch(() => {}).then(() => (locks ? locks.request('websiteCart', work) : work()))
    return this.#last
  }

  async #join(): Promise<void> {
    const { id, cookie } = this.#cart.user ?? {}
    if (!id || !cookie) return
    let agreed = await read(id)
    // Another window may have changed both.
    await this.#content.reload()
    if (advancedSettings.EnableSyncCartFromWebsite) {
      const theirs = readWebsiteLines(await Services.getCartInfo(cookie), this.#cart.lines)
      if (this.#cart.user?.id !== id) return
      const changedHere = changes(quantitiesOf(this.#cart.lines), agreed)
      agreed = quantitiesOf(theirs)
      const changedThere = changes(quantitiesOf(this.#cart.lines), agreed)
      const isTaken = (line: CartChoice) =>
        changedThere.includes(goodsOf(line)) && !changedHere.includes(goodsOf(line))
      await this.#content.exchange(isTaken, theirs.filter(isTaken))
      await keep(id, agreed)
    }
    if (advancedSettings.EnableSyncCartToWebsite) await this.#send(id, agreed)
  }

  /** What the website lacks and nobody can buy any more stays here alone. */
  #linesFor(agreed: Quantities): CartLine[] {
    return this.#cart.lines.filter((line) => agreed[goodsOf(line)] !== undefined || isSold(line))
  }

  async #send(customer: string, agreed: Quantities): Promise<void> {
    if (this.#cart.user?.id !== customer) return
    const lines = this.#linesFor(agreed)
    const sent = quantitiesOf(lines)
    const changed = changes(sent, agreed)
    if (changed.length === 0) return
    await keep(customer, { ...agreed, ...Object.fromEntries(changed.map((goods) => [goods, UNSURE])) })
    try {
      await Services.syncCartToWebsite(this.#cart, lines)
      await keep(customer, sent)
    } catch (error) {
      printLog(`[cart] not sent: ${String(error)}`)
      if (isRefusal(error)) await this.#sendRest(customer, agreed, sent)
    }
  }

  /** A shop may refuse the whole cart for one product that it no longer sells. */
  async #sendRest(customer: string, agreed: Quantities, refused: Quantities): Promise<void> {
    await this.#renewLines()
    const gone = this.#cart.lines.filter((line) => !isSold(line)).map(goodsOf)
    if (!gone.some((goods) => goods in refused)) return
    const rest = Object.fromEntries(Object.entries(agreed).filter(([goods]) => !gone.includes(goods)))
    await keep(customer, rest)
    await this.#send(customer, rest)
  }
}

const isSold = (line: CartLine) => !isSoldOut(line) && !hasGoneExtra(line)

const goodsOf = ({ product, variation }: CartChoice) => `${product.id}-${variation?.id ?? ''}`

function quantitiesOf(lines: readonly CartChoice[]): Quantities {
  const quantityOf = (goods: string) => {
    const quantities = lines.flatMap((line) => (goodsOf(line) === goods ? line.quantity : []))
    return quantities.toSorted((one, other) => one - other).join('+')
  }
  return Object.fromEntries(lines.map(goodsOf).map((goods) => [goods, quantityOf(goods)]))
}

/** The goods of which there are more or fewer. */
const changes = (now: Quantities, before: Quantities): string[] =>
  Object.keys({ ...before, ...now }).filter((goods) => now[goods] !== before[goods])

/** The quantities of both carts when they were last the same: none of a customer who wasn't here before. */
async function read(customer: string): Promise<Quantities> {
  const kept = record(await vendelo.get('websiteCart'))
  const entries = Object.entries(record(kept.customer === customer && kept.quantities))
  return Object.fromEntries(entries.map(([goods, quantity]) => [goods, text(quantity)]))
}

const keep = (customer: string, quantities: Quantities) =>
  vendelo.set('websiteCart', { customer, quantities })
