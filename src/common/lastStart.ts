import { isRecord } from './tools/read'

/** What the app's page must know to ask the shop the same as the app will. It can't wait for the app's own storage. */
interface Start {
  lang?: string
  lacksPlugin?: boolean
  /** When the shop said that it keeps no home page ready. */
  lackedHomePageAt?: number
}

const item = 'lastStart'

export function lastStart(): Start {
  try {
    const start: unknown = JSON.parse(localStorage.getItem(item) ?? '')
    return isRecord(start) ? start : {}
  } catch {
    // Nothing is kept, or the browser keeps nothing.
    return {}
  }
}

export function keepStart(news: Start): void {
  try {
    localStorage.setItem(item, JSON.stringify({ ...lastStart(), ...news }))
  } catch {
    // Then the page asks as on a first visit.
  }
}
