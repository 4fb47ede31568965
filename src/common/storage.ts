import { printLog } from './log'
import { textItems } from './textItems'

/** Items that hold what signs the shopper in. */
const secretItems = new Set(['vendelo/userInfo'])

function parse(name: string, text: string | undefined): unknown {
  if (text === undefined) return undefined
  try {
    return JSON.parse(text)
  } catch {
    printLog(`[storage] ${name} can't be read`)
    return undefined
  }
}

export interface JsonStore {
  /** What was last set; `undefined` when there is nothing, or nothing that can be read. */
  get(key: string): Promise<unknown>
  /** Setting `undefined` removes the item. */
  set(key: string, value: unknown): Promise<void>
  /** Reads, changes and writes without another write in between, also from another window. */
  update(key: string, change: (value: unknown) => unknown): Promise<void>
  remove(key: string): Promise<void>
  /** Calls whenever another window of the app has changed the item. */
  watch(key: string, listener: () => void): void
}

/** A store of values that stay on the device. Each item is written whole or not at all. */
export function store(storeName: string): JsonStore {
  const place = (key: string) => {
    const name = `${storeName}/${key}`
    return { name, items: textItems(secretItems.has(name)) }
  }

  return {
    async get(key) {
      const { name, items } = place(key)
      return parse(name, await items.read(name))
    },
    set(key, value) {
      return this.update(key, () => value)
    },
    update(key, change) {
      const { name, items } = place(key)
      return items.update(name, (text) => JSON.stringify(change(parse(name, text))))
    },
    remove(key) {
      return this.update(key, () => undefined)
    },
    watch(key, listener) {
      const { name, items } = place(key)
      items.watch((changed) => {
        if (changed === name) listener()
      })
    },
  }
}

/** The shopper's simple choices: language, currency, what was seen. */
export const preferences = store('preferences')
