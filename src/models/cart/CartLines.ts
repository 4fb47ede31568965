import { compareStructural, makeAutoObservable, observableRef, runInAction } from 'mobx'
import { localStorageKeys, serverSettings } from '@/common/config'
import { openStorage } from '@/common/storage'
import { S } from '@/messages/S'
import { hasGoneExtra, isSoldOut, type CartLine } from '@/entities/CartLine'
import type { Product } from '@/entities/Product'
import type { OfferRequest } from '@/entities/requests'
import { StoredItem } from '@/models/tools/StoredItem'
import { cartPlatform, type CartChoice, type CartPlatform } from './CartPlatform'
import { linesNow } from './linesNow'
import { storedCart } from './storedCart'
import { translateLine } from './translateLine'

/** What is in the cart, here and on the device. */
export class CartLines {
  all: readonly CartLine[] = []

  #kept: StoredItem

  constructor() {
    makeAutoObservable(this, { all: observableRef, ready: false })
    // Stored lines skip the checks for new ones.
    this.#kept = new StoredItem(openStorage('vendelo'), localStorageKeys.cart, (kept) => {
      const lines = this.#join(storedCart.read(kept))
      if (!isSameCart(lines, this.all)) this.all = lines
    })
  }

  get ready(): Promise<void> {
    return this.#kept.ready
  }

  /** Shows the cart as another window may have left it. */
  reload(): Promise<void> {
    return this.#kept.reload()
  }

  /** Answers why so many can't be added. */
  refuseAddition(choice: CartChoice): string | undefined {
    const key = this.#platform.lineKey(choice)
    const held = this.all.find((line) => line.key === key)?.quantity ?? 0
    return this.#refuseQuantity({ ...choice, key, quantity: held + choice.quantity })
  }

  /** Why the shop won't take an order of the lines as they are. */
  get refusal(): string | undefined {
    const soldOut = this.all.find(isSoldOut)
    if (soldOut) return `${S.outOfStock}: ${soldOut.product.name}`
    const changed = this.all.find(hasGoneExtra)
    if (changed) return `${S.unavailable}: ${changed.product.name}`
    const tooMany = this.all.find((line) => this.#refuseStock(line))
    return tooMany && `${tooMany.product.name}: ${this.#refuseStock(tooMany)}`
  }

  /** Answers why it can't be added. */
  add(choice: CartChoice): string | undefined {
    const refusal = this.#platform.missingChoice(choice) ?? this.refuseAddition(choice)
    if (refusal) return refusal
    void this.#change((lines) => this.#join([choice], lines))
    return undefined
  }

  /** Answers why the line can't have this quantity. */
  setQuantity(key: string, quantity: number): string | undefined {
    const line = this.all.find((line) => line.key === key)
    if (!line || line.quantity === quantity) return undefined
    const changed = { ...line, quantity }
    // A quantity above the limit may be lowered step by step.
    const isBetter = quantity < line.quantity && this.#refuseQuantity(line) !== undefined
    const refusal = isBetter ? undefined : this.#refuseQuantity(changed)
    if (refusal) return refusal
    void this.#change((lines) => lines.map((other) => (other.key === key ? { ...other, quantity } : other)))
    return undefined
  }

  /** Answers how to put the line back in its place. */
  remove(key: string): () => void {
    const index = this.all.findIndex((line) => line.key === key)
    const [line, next] = index < 0 ? [] : this.all.slice(index)
    if (!line) return () => {}
    void this.#change((lines) => lines.filter((other) => other.key !== key))
    return () => {
      if (!this.all.some((other) => other.key === key)) this.#insert(line, next)
    }
  }

  /**
   * Puts `choices` in the place of the lines that `isOld` names. What stays keeps its place. What lacks a choice, such as a
   * required extra, is left out.
   */
  async exchange(isOld: (line: CartLine) => boolean, choices: readonly CartChoice[]): Promise<void> {
    const next = this.#join(choices.filter((choice) => !this.#platform.missingChoice(choice)))
    if (next.length === 0 && !this.all.some(isOld)) return
    const renewed = (line: CartLine) => {
      const now = next.find(({ key }) => key === line.key)
      return now ? { ...line, quantity: now.quantity } : []
    }
    await this.#change((lines) => {
      const kept = lines.flatMap((line) => (isOld(line) ? renewed(line) : line))
      return [...kept, ...next.filter(({ key }) => !kept.some((line) => line.key === key))]
    })
  }

  /** Takes out what was ordered, and answers it. What was added meanwhile stays. */
  takeOut(ordered: readonly CartLine[]): CartLine[] {
    const orderedOf = (line: CartLine) =>
      ordered.reduce((sum, one) => sum + (this.#isSame(one, line) ? one.quantity : 0), 0)
    const taken = this.all.flatMap((line) => piecesOf(line, Math.min(orderedOf(line), line.quantity)))
    void this.#change((lines) => lines.flatMap((line) => piecesOf(line, line.quantity - orderedOf(line))))
    return taken
  }

  /** By now the options and extras can have other names: those of another language. */
  #isSame(ordered: CartLine, line: CartLine): boolean {
    if (ordered.key === line.key) return true
    if (ordered.product.id !== line.product.id) return false
    return this.#platform.lineKey({ ...ordered, ...translateLine(ordered, line.product) }) === line.key
  }

  /**
   * The cart as another window may have left it, with the prices and the stock that the shop has by now. Rejects when the
   * shop can't be asked about a line, which then stays as it was.
   */
  async refresh(request: OfferRequest): Promise<void> {
    await this.reload()
    const answers = await linesNow(this.all, request)
    runInAction(() => answers.forEach((one) => one.status === 'fulfilled' && this.#renew(one.value)))
    const failure = answers.find((one) => one.status === 'rejected')
    if (failure) throw failure.reason
  }

  /** Applies the change to the shown lines and to the stored ones, which another window may have changed. */
  #change(edit: (lines: readonly CartLine[]) => readonly CartLine[]): Promise<void> {
    this.all = edit(this.all)
    return this.#kept.change((kept) => {
      const lines = edit(this.#join(storedCart.read(kept)))
      return lines.length > 0 ? storedCart.write(lines) : undefined
    })
  }

  get #platform(): CartPlatform {
    return cartPlatform(serverSettings.type)
  }

  /** Updates a line with the shop's data, unless it was removed meanwhile. Its quantity stays. */
  #renew({ key, product, variation, options, addons }: CartLine): void {
    const line = this.all.find((line) => line.key === key)
    if (!line) return
    const renewed = { ...line, product, options, addons, ...(variation && { variation }) }
    if (isSameCart([renewed], [line])) return
    // In another language it can be the same as another line.
    const isKnown = this.#platform.lineKey(renewed) === key
    void this.#change((lines) => {
      const next = lines.map((other) =>
        other.key === key ? { ...renewed, quantity: other.quantity } : other,
      )
      return isKnown ? next : this.#join(next)
    })
  }

  /** Inserts a line before `next`, or at the end if `next` is gone. */
  #insert(line: CartLine, next: CartLine | undefined): void {
    void this.#change((lines) => {
      const before = lines.findIndex(({ key }) => key === next?.key)
      return lines.toSpliced(before < 0 ? lines.length : before, 0, line)
    })
  }

  #refuseQuantity(line: CartLine): string | undefined {
    const others = this.#othersOf(line).reduce((sum, { quantity }) => sum + quantity, 0)
    return this.#platform.limitRefusal(others + line.quantity) ?? this.#refuseStock(line)
  }

  #refuseStock(line: CartLine): string | undefined {
    return this.#platform.stockRefusal(line, this.#othersOf(line))
  }

  /** The other lines of the same product. */
  #othersOf(line: CartLine): readonly CartLine[] {
    return this.all.filter(({ key, product }) => key !== line.key && product.id === line.product.id)
  }

  /**
   * The lines with more in them. All lines of a product show it as it was last added, unless that was in another language:
   * the product has to know the words of what was chosen.
   */
  #join(choices: readonly CartChoice[], lines: readonly CartLine[] = []): CartLine[] {
    const products = new Map(choices.map(({ product }) => [wordedAs(product), product]))
    const joined = new Map(
      lines.map((line) => {
        const product = products.get(wordedAs(line.product)) ?? line.product
        return [line.key, product === line.product ? line : { ...line, product }]
      }),
    )
    for (const choice of choices) {
      const key = this.#platform.lineKey(choice)
      const product = products.get(wordedAs(choice.product)) ?? choice.product
      const quantity = choice.quantity + (joined.get(key)?.quantity ?? 0)
      joined.set(key, { ...choice, product, key, quantity })
    }
    return [...joined.values()]
  }
}

const wordedAs = ({ id, lang }: Product) => `${id} ${lang}`

const piecesOf = (line: CartLine, quantity: number) => (quantity > 0 ? { ...line, quantity } : [])

function isSameCart(lines: readonly CartLine[], others: readonly CartLine[]): boolean {
  return (
    lines.length === others.length && compareStructural(storedCart.write(lines), storedCart.write(others))
  )
}
