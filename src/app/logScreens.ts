import { reaction } from 'mobx'
import { printLog } from '@/common/log'
import { platform } from '@/common/platform'
import { rootNavigator } from '@/routes'

/** Logs and counts each page that comes to show on the whole screen. */
export function logScreens() {
  return reaction(
    () => rootNavigator.pages.at(-1),
    (page) => {
      printLog(`screenName ${page?.name ?? null}`)
      if (page?.name && platform.isDevice) void count(page.name)
    },
  )
}

async function count(screenName: string) {
  const { countScreen } = await import('@/common/analytics')
  countScreen(screenName)
}
