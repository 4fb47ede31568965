import { advancedSettings } from './config/app'
import { serverSettings } from './config/server'
import { lastStart } from './lastStart'
import { HOUR } from './tools/milliseconds'

/** A shop that keeps no home page ready is asked for it again after this time. */
const HOME_PAGE_PAUSE = 6 * HOUR

/** What the shop has said last of its companion plugin; until then, what it said to the build. */
export const lackedPlugin = (): boolean => lastStart().lacksPlugin ?? serverSettings.lacksPlugin

/** Whether to ask the shop for the home page with all products, which its plugin may keep ready. */
export function asksForHomePage(): boolean {
  if (!advancedSettings.isCaching || import.meta.env.VITE_IS_WEB === 'true' || lackedPlugin()) return false
  return Date.now() - (lastStart().lackedHomePageAt ?? 0) >= HOME_PAGE_PAUSE
}
