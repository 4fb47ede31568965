import { HOUR } from './tools/milliseconds'
import { isRecord } from './tools/read'

/** What the app's page must know to ask the shop the same as the app will. It can't wait for the app's own storage. */
interface Start {
  lang?: string
  /** When the shop said that it keeps no home page ready. */
  lackedHomeCacheAt?: number
}

const item = 'lastStart'

/** A shop that keeps no home page ready is asked for it again after this time. */
const HOME_CACHE_PAUSE = 6 * HOUR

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

export function lacksHomeCache(): boolean {
  return Date.now() - (lastStart().lackedHomeCacheAt ?? 0) < HOME_CACHE_PAUSE
}
