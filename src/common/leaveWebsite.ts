import { printLog } from './log'
import { platform } from './platform'

/** Signs out of the shop's own pages, which the phone app shows: their cookies are kept with the app. */
export async function leaveWebsite(): Promise<void> {
  if (!platform.isDevice) return
  try {
    const { CapacitorCookies } = await import('@capacitor/core')
    await CapacitorCookies.clearAllCookies()
  } catch (error) {
    printLog(`[leaveWebsite] ${String(error)}`)
  }
}
