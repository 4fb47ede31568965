import { printLog } from './log'
import { platform } from './platform'

/** Gives the phone's own bars, which lie over the app, writing that shows on the theme's colours. */
export async function changeStatusBarColor(dark: boolean): Promise<void> {
  if (!platform.isDevice) return
  try {
    const { SystemBars, SystemBarsStyle } = await import('@capacitor/core')
    await SystemBars.setStyle({ style: dark ? SystemBarsStyle.Dark : SystemBarsStyle.Light })
  } catch (error) {
    printLog(`[changeStatusBarColor] ${String(error)}`)
  }
}
