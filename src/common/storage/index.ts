import { printLog } from '../log'
import { textItems } from './textItems'

/** Items that hold what signs a shopper in. */
const secretItems = new Set(['vendelo/userInfo', 'vendelo/leftLogins'])

/** Nothing but `read` rejects: the app goes on with what it has, and the log says what the device couldn't do. */
export interface JsonStorage {
  /** What was last set; `undefined` when there is nothing, or nothing that can be read. */
  get(key: string): Promise<unknown>
  /** Like `get`, for what must not be taken for absent: rejects when the device can't tell. */
  read(key: string): Promise<unknown>
  /** Setting `undefined` removes the item. */
  set(key: string, value: unknown): Promise<void>
  /** Reads, changes and writes without another write in between, also from another window. */
  update(key: string, change: (value: unknown) => unknown): Promise<void>
  remove(key: string): Promise<void>
  /** Calls whenever another window of the app has changed the item, or may have done so. */
  watch(key: string, listener: () => void): void
}

/** Values that stay on the device. Each item is written whole or not at all. */
export function openStorage(storageName: string): JsonStorage {
  const place = (key: string) => {
    const name = `${storageName}/${key}`
    const fail = (error: unknown) => {
      // The name alone: the text of an error may quote what is kept.
      printLog(`[storage] ${name}: ${error instanceof Error ? error.name : 'failed'}`)
      return undefined
    }
    const parse = (text: string | undefined): unknown => {
      try {
        return text === undefined ? undefined : JSON.parse(text)
      } catch (error) {
        return fail(error)
      }
    }
    return { name, items: textItems(secretItems.has(name)), parse, fail }
  }

  return {
    get(key) {
      return this.read(key).catch(place(key).fail)
    },
    async read(key) {
      const { name, items, parse } = place(key)
      return parse(await items.read(name))
    },
    set(key, value) {
      return this.update(key, () => value)
    },
    update(key, change) {
      const { name, items, parse, fail } = place(key)
      return items.update(name, (text) => JSON.stringify(change(parse(text)))).catch(fail)
    },
    remove(key) {
      return this.update(key, () => undefined)
    },
    watch(key, listener) {
      const { name, items } = place(key)
      items.watch((changed) => {
        if (changed === undefined || changed === name) listener()
      })
    },
  }
}

/** The shopper's simple choices: language, currency, what was seen. */
export const preferences = openStorage('preferences')
