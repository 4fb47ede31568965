import { again, openTable } from './database'
import { tabItems } from './tabItems'
import type { Change, TextItems } from './textItems'

type Text = string | undefined

/** A text as this window has it, and as it was stored. If that has changed, another window has written a newer one. */
interface OwnText {
  readonly text?: Text
  readonly stored?: Text
}

/** A change that waits for the text that it is to change. */
interface Asked {
  readonly name: string
  readonly change: Change
}

const unwrittenItem = 'unwritten'
let own = new Map<string, OwnText>()
const waiting = new Set<Asked>()

const newest = (name: string, stored: Text): Text => {
  const known = own.get(name)
  return known && known.stored === stored ? known.text : stored
}

function changeOwn(name: string, change: Change, stored: Text): Text {
  const text = change(newest(name, stored))
  own.set(name, { text, stored })
  return text
}

/** Changes a text without the database. What this page has never read has to wait for that. */
function changeKnown(asked: Asked): void {
  const known = own.get(asked.name)
  if (known && waiting.delete(asked)) changeOwn(asked.name, asked.change, known.stored)
}

/**
 * What isn't stored yet when the page is left goes along to the next page of this window, and so does what can't be stored
 * (private window, full phone).
 */
function handOver(): void {
  waiting.forEach(changeKnown)
  const unwritten = [...own].filter(([, { text, stored }]) => text !== stored)
  tabItems.set(unwrittenItem, JSON.stringify(unwritten))
}

function takeOver(): void {
  const unwritten = tabItems.get(unwrittenItem)
  if (unwritten === undefined) return
  // It may hold a login, which has to be gone after the sign-out.
  tabItems.set(unwrittenItem)
  own = new Map(JSON.parse(unwritten) as [string, OwnText][])
  for (const name of own.keys()) browserItems.update(name, (text) => text).catch(() => undefined)
}

/** For so long, in milliseconds, the app waits for the database. Then it goes on without, and shows later what is kept. */
const PATIENCE = 3000
let isSilent = false

function inTime<Answer>(answer: Promise<Answer>): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const giveUp = () => {
      isSilent = true
      reject(new Error('The database is silent'))
    }
    const timer = setTimeout(giveUp, isSilent ? 0 : PATIENCE)
    const end = () => {
      clearTimeout(timer)
      if (!isSilent) return
      isSilent = false
      tell()
    }
    answer.finally(end).then(resolve, reject)
  })
}

const listeners = new Set<(name?: string) => void>()
const tell = (name?: string) => listeners.forEach((listener) => listener(name))

/** Tells the other windows what has changed. */
let windows: BroadcastChannel | undefined

function channel(): BroadcastChannel {
  if (!windows) {
    windows = new BroadcastChannel('storefront')
    windows.addEventListener('message', ({ data }) => tell(String(data)))
  }
  return windows
}

/**
 * The texts of a browser. The database runs the changes of all windows one after the other and writes each whole
 * or not at all; `localStorage` promises neither between two windows.
 */
export const browserItems: TextItems = {
  read: (name) => inTime(again(() => readItem(name))),
  update(name, change) {
    const asked = { name, change }
    waiting.add(asked)
    const end = () => {
      changeKnown(asked)
      // What was refused must not come back later, in the place of a newer change.
      waiting.delete(asked)
    }
    return inTime(again(() => changeItem(asked)).finally(end))
  },
  watch(listener) {
    if (typeof window === 'undefined') return
    channel()
    listeners.add(listener)
  },
}

async function readItem(name: string): Promise<Text> {
  const table = await openTable('readonly')
  if (!table) return newest(name, undefined)
  const { transaction } = table
  return new Promise((resolve, reject) => {
    // It waits for all changes that have begun, also those of other windows.
    const request = table.get(name)
    request.onsuccess = () => {
      const stored = request.result as Text
      const text = newest(name, stored)
      own.set(name, { text, stored })
      resolve(text)
    }
    transaction.onabort = () => reject(transaction.error ?? new Error('not read'))
  })
}

async function changeItem(asked: Asked): Promise<void> {
  const { name, change } = asked
  const table = await openTable('readwrite')
  if (!table) {
    if (waiting.delete(asked)) changeOwn(name, change, undefined)
    return
  }
  const { transaction } = table
  await new Promise<void>((resolve, reject) => {
    let failure: unknown
    const kept = table.get(name)
    kept.onsuccess = () => {
      if (!waiting.delete(asked)) return
      try {
        const stored = kept.result as Text
        const changed = changeOwn(name, change, stored)
        transaction.addEventListener('abort', () => own.set(name, { text: changed, stored }))
        if (changed === undefined) table.delete(name)
        else table.put(changed, name)
        // Whoever reloads the page within this moment keeps the change as well.
        transaction.commit()
        own.set(name, { text: changed, stored: changed })
      } catch (error) {
        failure = error
        transaction.abort()
      }
    }
    transaction.oncomplete = () => resolve()
    transaction.onabort = () => reject(failure ?? transaction.error ?? new Error('not written'))
  })
  channel().postMessage(name)
}

takeOver()
globalThis.addEventListener?.('pagehide', handOver)
// A page that the browser shows again as it was has missed all changes meanwhile.
globalThis.addEventListener?.('pageshow', ({ persisted }) => {
  if (!persisted) return
  takeOver()
  tell()
})
