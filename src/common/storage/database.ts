import { printLog } from '../log'

const tableName = 'texts'

const running = new Set<IDBTransaction>()
/** How often the page has been left. */
let departures = 0

/**
 * Safari freezes a page that somebody leaves, and may show it again. It freezes the transactions, too, and the next page
 * would wait for them: it would never open. So they end here, and `again` begins those anew that are still wanted.
 */
globalThis.addEventListener?.('pagehide', () => {
  departures++
  for (const transaction of running) {
    try {
      transaction.abort()
    } catch {
      // It is being written, which needs no page.
    }
  }
})

/** Repeats what has failed because the page was left meanwhile. */
export async function again<Answer>(work: () => Promise<Answer>): Promise<Answer> {
  const before = departures
  try {
    return await work()
  } catch (error) {
    if (before === departures) throw error
    return again(work)
  }
}

function follow(transaction: IDBTransaction): IDBTransaction {
  running.add(transaction)
  for (const end of ['complete', 'abort'])
    transaction.addEventListener(end, () => running.delete(transaction))
  return transaction
}

function connect(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open('storefront')
    request.onupgradeneeded = () => {
      follow(request.transaction!)
      request.result.createObjectStore(tableName)
    }
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error ?? new Error('no database'))
  })
}

let connection: Promise<IDBDatabase | undefined> | undefined

/** Begins a transaction. None where the browser has no database. */
export async function openTable(mode: IDBTransactionMode): Promise<IDBObjectStore | undefined> {
  connection ??= again(connect).catch((error: unknown) => {
    printLog(`[storage] the browser keeps nothing: ${String(error)}`)
    return undefined
  })
  const begin = (database: IDBDatabase) =>
    follow(database.transaction(tableName, mode)).objectStore(tableName)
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
