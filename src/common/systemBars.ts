import { printLog } from './log'
import { platform } from './platform'

/** Gives the phone's own bars, above and below the app, the colours of the theme. */
export async function changeStatusBarColor(dark: boolean): Promise<void> {
  if (!platform.isDevice) return
  try {
    const { StatusBar, Style } = await import('@capacitor/status-bar')
    await StatusBar.setStyle({ style: dark ? Style.Dark : Style.Light })
    if (platform.kind !== 'android') return
    const { NavigationBar } = await import('@capgo/capacitor-navigation-bar')
    await NavigationBar.setNavigationBarColor({ color: dark ? 'transparent' : '#FFFFFF', darkButtons: !dark })
  } catch (error) {
    printLog(`[changeStatusBarColor] ${String(error)}`)
  }
}
