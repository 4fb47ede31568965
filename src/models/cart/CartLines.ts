import { compareStructural, makeAutoObservable, observableRef, runInAction } from 'mobx'
import { localStorageKeys, serverSettings } from '@/common/config'
import { openStorage } from '@/common/storage'
import type { CartLine } from '@/entities/CartLine'
import { StoredItem } from '@/models/tools/StoredItem'
import { cartPlatform, type CartChoice, type CartPlatform } from './CartPlatform'
import { linesNow } from './linesNow'
import { storedCart } from './storedCart'

/** What is in the cart, here and on the device. */
export class CartLines {
  all: readonly CartLine[] = []

  #kept: StoredItem

  constructor() {
    makeAutoObservable(this, { all: observableRef, ready: false })
    // Without the tests of adding: it was in the cart before.
    this.#kept = new StoredItem(openStorage('vendelo'), localStorageKeys.cart, (kept) => {
      this.all = this.#join(storedCart.read(kept))
    })
  }

  get ready(): Promise<void> {
    return this.#kept.ready
  }

  /** Answers why so many can't be added. */
  refuseAddition(choice: CartChoice): string | undefined {
    const key = this.#platform.lineKey(choice)
    const held = this.all.find((line) => line.key === key)?.quantity ?? 0
    return this.#refuseQuantity({ ...choice, key, quantity: held + choice.quantity })
  }

  /** Answers why it can't be added. */
  add(choice: CartChoice): string | undefined {
    const refusal = this.#platform.missingChoice(choice) ?? this.refuseAddition(choice)
    if (refusal) return refusal
    this.all = this.#join([choice], this.all)
    void this.#kept.change(storedCart.add(choice))
    return undefined
  }

  /** Answers why the line can't have this quantity. */
  setQuantity(key: string, quantity: number): string | undefined {
    const line = this.all.find((line) => line.key === key)
    if (!line || line.quantity === quantity) return undefined
    const changed = { ...line, quantity }
    // What has become too many goes down step by step.
    const isBetter = quantity < line.quantity && this.#refuseQuantity(line) !== undefined
    const refusal = isBetter ? undefined : this.#refuseQuantity(changed)
    if (refusal) return refusal
    this.all = this.all.map((other) => (other === line ? changed : other))
    void this.#kept.change(storedCart.replace(changed))
    return undefined
  }

  /** Answers how to put the line back in its place. */
  remove(key: string): () => void {
    const index = this.all.findIndex((line) => line.key === key)
    const [line, next] = index < 0 ? [] : this.all.slice(index)
    if (!line) return () => {}
    this.all = this.all.filter((other) => other !== line)
    void this.#kept.change(storedCart.remove(line))
    return () => {
      if (!this.all.some((other) => other.key === key)) this.#insert(line, next)
    }
  }

  replaceAll(choices: readonly CartChoice[]): void {
    this.all = this.#join(choices)
    void this.#kept.change(() => (choices.length > 0 ? storedCart.write(choices) : undefined))
  }

  /** Prices and stock as the shop has them by now. What can't be asked stays as it was. */
  async refresh(lang: string | undefined): Promise<void> {
    const lines = await linesNow(this.all, lang)
    runInAction(() => lines.forEach((line) => this.#renew(line)))
  }

  get #platform(): CartPlatform {
    return cartPlatform(serverSettings.type)
  }

  /** Meanwhile the shopper may have changed the line, or taken it out. */
  #renew({ key, product, variation }: CartLine): void {
    const line = this.all.find((line) => line.key === key)
    if (!line) return
    const renewed = { ...line, product, ...(variation && { variation }) }
    if (compareStructural(storedCart.write([renewed]), storedCart.write([line]))) return
    this.all = this.all.map((other) => (other === line ? renewed : other))
    void this.#kept.change(storedCart.replace(renewed))
  }

  /** Before another line, or last when that is gone. */
  #insert(line: CartLine, next: CartLine | undefined): void {
    const before = this.all.findIndex(({ key }) => key === next?.key)
    this.all = this.all.toSpliced(before < 0 ? this.all.length : before, 0, line)
    void this.#kept.change(storedCart.insert(line, next))
  }

  #refuseQuantity(line: CartLine): string | undefined {
    const others = this.all.filter(({ key, product }) => key !== line.key && product.id === line.product.id)
    return this.#platform.quantityRefusal(line, others)
  }

  /** The lines with more in them. All lines of a product show it as it was last added. */
  #join(choices: readonly CartChoice[], lines: readonly CartLine[] = []): CartLine[] {
    const joined = new Map(lines.map((line) => [line.key, line]))
    for (const choice of choices) {
      const key = this.#platform.lineKey(choice)
      const { product } = choice
      for (const line of joined.values()) {
        const isOutdated = line.product.id === product.id && line.product !== product
        if (isOutdated) joined.set(line.key, { ...line, product })
      }
      joined.set(key, { ...choice, key, quantity: choice.quantity + (joined.get(key)?.quantity ?? 0) })
    }
    return [...joined.values()]
  }
}
