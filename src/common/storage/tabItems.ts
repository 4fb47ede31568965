import { printLog } from '../log'

/** Texts that outlast a reload, for this window alone. A browser that keeps nothing has none. */
export const tabItems = {
  get(name: string): string | undefined {
    try {
      return sessionStorage.getItem(name) ?? undefined
    } catch {
      return undefined
    }
  },
  /** Without a text the item is removed. */
  set(name: string, text?: string): void {
    try {
      if (text === undefined) sessionStorage.removeItem(name)
      else sessionStorage.setItem(name, text)
    } catch (error) {
      printLog(`[tabItems] ${name} isn't kept: ${String(error)}`)
    }
  },
}
