import { reaction } from 'mobx'
import { printLog } from '@/common/log'
import { rootNavigator } from '@/routes'

/** Logs each page that comes to show on the whole screen. */
export function logScreens() {
  return reaction(
    () => rootNavigator.pages.at(-1),
    (page) => printLog(`screenName ${page?.name ?? null}`),
  )
}
