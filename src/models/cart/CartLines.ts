import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import { serverSettings } from '@/common/config'
import { printLog } from '@/common/log'
import type { CartLine } from '@/models/entities/CartLine'
import { cartPlatform, type CartChoice, type CartPlatform } from './CartPlatform'
import { storedCart } from './storedCart'

/** What is in the cart, here and on the device. */
export class CartLines {
  all: readonly CartLine[] = []
  /** Counts the changes of this window, so that a reading of the store that they overtake is done again. */
  #changes = 0

  constructor() {
    makeAutoObservable(this, { all: observableRef })
  }

  /** Takes over what is stored, without the tests of adding: it was in the cart before. */
  async restore(): Promise<void> {
    try {
      let changes: number
      let stored: CartChoice[]
      do {
        changes = this.#changes
        stored = await storedCart.load()
      } while (changes !== this.#changes)
      runInAction(() => (this.all = this.#join(stored)))
    } catch (error) {
      printLog(`[cart] not restored: ${String(error)}`)
    }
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
    this.#change(this.#join([choice], this.all))
    storedCart.add(choice)
    return undefined
  }

  /** Answers why the line can't have this quantity. */
  setQuantity(key: string, quantity: number): string | undefined {
    const line = this.all.find((line) => line.key === key)
    if (!line || line.quantity === quantity) return undefined
    const changed = { ...line, quantity }
    const refusal = this.#refuseQuantity(changed)
    if (refusal) return refusal
    this.#change(this.all.map((other) => (other === line ? changed : other)))
    storedCart.replace(changed, this.#isOf(key))
    return undefined
  }

  /** Answers how to put the line back in its place. */
  remove(key: string): () => void {
    const index = this.all.findIndex((line) => line.key === key)
    const [line, next] = index < 0 ? [] : this.all.slice(index)
    this.#change(this.all.filter((other) => other !== line))
    storedCart.remove(this.#isOf(key))
    return () => {
      if (line && !this.all.some((other) => other.key === key)) this.insert(line, next)
    }
  }

  replaceAll(choices: readonly CartChoice[]): void {
    this.#change(this.#join(choices))
    storedCart.set(choices)
  }

  /** Before another line, or last when that is gone. */
  insert(line: CartLine, next: CartLine | undefined): void {
    const before = this.all.findIndex(({ key }) => key === next?.key)
    this.#change(this.all.toSpliced(before < 0 ? this.all.length : before, 0, line))
    storedCart.insert(line, this.#isOf(next?.key))
  }

  get #platform(): CartPlatform {
    return cartPlatform(serverSettings.type)
  }

  #change(lines: readonly CartLine[]): void {
    this.all = lines
    this.#changes++
  }

  #isOf(key: string | undefined): (choice: CartChoice) => boolean {
    return (choice) => this.#platform.lineKey(choice) === key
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
