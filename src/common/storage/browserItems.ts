import { printLog } from '../log'
import type { Change, TextItems } from './textItems'

const tableName = 'texts'

type Text = string | undefined

/**
 * Fallback in memory for what the browser can't store (private window, full phone): lost when the page closes. `over` is
 * the stored text that it was to take the place of. If that has changed since, another window has written a newer one.
 */
const memory = new Map<string, { readonly text: Text; readonly over: Text }>()

const newest = (name: string, stored: Text): Text => {
  const own = memory.get(name)
  return own && own.over === stored ? own.text : stored
}

let connection: Promise<IDBDatabase | undefined> | undefined

function connect(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open('storefront')
    request.onupgradeneeded = () => request.result.createObjectStore(tableName)
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error ?? new Error('no database'))
  })
}

/** Begins a transaction. None where the browser has no database. */
async function openTable(mode: IDBTransactionMode): Promise<IDBObjectStore | undefined> {
  connection ??= connect().catch((error: unknown) => {
    printLog(`[storage] the browser keeps nothing: ${String(error)}`)
    return undefined
  })
  const begin = (database: IDBDatabase) => database.transaction(tableName, mode).objectStore(tableName)
  const database = await connection
  try {
    return database && begin(database)
  } catch {
    // The browser cuts the connection when the shopper clears the site's data, and sometimes in the background.
    const renewed = await connect()
    connection = Promise.resolve(renewed)
    return begin(renewed)
  }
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
    const table = await openTable('readonly')
    if (!table) return newest(name, undefined)
    return new Promise((resolve, reject) => {
      // It waits for all changes that have begun, also those of other windows.
      const request = table.get(name)
      request.onsuccess = () => resolve(newest(name, request.result as Text))
      request.onerror = () => reject(request.error ?? new Error('not read'))
    })
  },

  async update(name, change) {
    const table = await openTable('readwrite')
    if (!table) return void memory.set(name, { text: change(newest(name, undefined)), over: undefined })
    await changeItem(table, name, change)
    channel().postMessage(name)
  },

  watch(listener) {
    if (typeof window === 'undefined') return
    channel().addEventListener('message', ({ data }) => listener(String(data)))
    // A page restored from the back/forward cache (bfcache) missed all changes meanwhile: its values may be stale.
    window.addEventListener('pageshow', ({ persisted }) => persisted && listener())
  },
}

function changeItem(table: IDBObjectStore, name: string, change: Change): Promise<void> {
  return new Promise((resolve, reject) => {
    const { transaction } = table
    let failure: unknown
    const kept = table.get(name)
    kept.onsuccess = () => {
      try {
        const stored = kept.result as Text
        const changed = change(newest(name, stored))
        memory.set(name, { text: changed, over: stored })
        if (changed === undefined) table.delete(name)
        else table.put(changed, name)
        // Whoever reloads the page within this moment keeps the change as well.
        transaction.commit()
      } catch (error) {
        failure = error
        transaction.abort()
      }
    }
    transaction.oncomplete = () => {
      memory.delete(name)
      resolve()
    }
    transaction.onabort = () => reject(failure ?? transaction.error ?? new Error('not written'))
  })
}
