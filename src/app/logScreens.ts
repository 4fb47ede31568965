import { reaction } from 'mobx'
import { countScreen } from '@/common/analytics'
import { printLog } from '@/common/log'
import { rootNavigator } from '@/routes'

/** Logs and counts each page that comes to show on the whole screen. */
export function logScreens() {
  return reaction(
    () => rootNavigator.pages.at(-1),
    (page) => {
      printLog(`screenName ${page?.name ?? null}`)
      if (page?.name) countScreen(page.name)
    },
  )
}
