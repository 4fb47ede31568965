import { printLog } from './log'
import type { Change, TextItems } from './textItems'

const tableName = 'texts'

/** What the browser refuses to keep (a private window) lives as long as the page. */
const memory = new Map<string, string>()

let opened: Promise<IDBDatabase | undefined> | undefined

function open(): Promise<IDBDatabase | undefined> {
  opened ??= new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open('storefront')
    request.onupgradeneeded = () => request.result.createObjectStore(tableName)
    request.onsuccess = () => {
      // The browser closes it when the shopper clears the site's data, and sometimes in the background.
      request.result.onclose = () => (opened = undefined)
      resolve(request.result)
    }
    request.onerror = () => reject(request.error ?? new Error('no database'))
  }).catch((error: unknown) => {
    printLog(`[storage] the browser keeps nothing: ${String(error)}`)
    return undefined
  })
  return opened
}

/** Tells the other windows what has changed. */
let windows: BroadcastChannel | undefined
const channel = () => (windows ??= new BroadcastChannel('storefront'))

/**
 * The texts of a browser. The database runs the changes of all windows one after the other and writes each whole
 * or not at all; `localStorage` promises neither between two windows.
 */
export const browserItems: TextItems = {
  async read(name) {
    const database = await open()
    if (!database) return memory.get(name)
    return new Promise((resolve, reject) => {
      const request = database.transaction(tableName).objectStore(tableName).get(name)
      request.onsuccess = () => resolve(request.result as string | undefined)
      request.onerror = () => reject(request.error ?? new Error('not read'))
    })
  },

  async update(name, change) {
    const database = await open()
    if (!database) return changeMemory(name, change)
    await changeItem(database, name, change)
    channel().postMessage(name)
  },

  watch(listener) {
    if (typeof window !== 'undefined')
      channel().addEventListener('message', ({ data }) => listener(String(data)))
  },
}

function changeMemory(name: string, change: Change): void {
  const changed = change(memory.get(name))
  if (changed === undefined) memory.delete(name)
  else memory.set(name, changed)
}

function changeItem(database: IDBDatabase, name: string, change: Change): Promise<void> {
  return new Promise((resolve, reject) => {
    const transaction = database.transaction(tableName, 'readwrite')
    const table = transaction.objectStore(tableName)
    let failure: unknown
    const kept = table.get(name)
    kept.onsuccess = () => {
      try {
        const changed = change(kept.result as string | undefined)
        if (changed === undefined) table.delete(name)
        else table.put(changed, name)
      } catch (error) {
        failure = error
        transaction.abort()
      }
    }
    transaction.oncomplete = () => resolve()
    transaction.onabort = () => reject(failure ?? transaction.error ?? new Error('not written'))
  })
}
