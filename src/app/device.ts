import { printLog } from '@/common/log'
import { platform } from '@/common/platform'

/** A device service that fails is no reason to stop the app. */
async function tryOut(name: string, service: () => Promise<void>) {
  try {
    await service()
  } catch (error) {
    printLog(`[main] no ${name}: ${String(error)}`)
  }
}

/** Phones show the app upright. */
export async function lockPortrait() {
  if (!platform.isDevice) return
  await tryOut('orientation lock', async () => {
    const { ScreenOrientation } = await import('@capacitor/screen-orientation')
    await ScreenOrientation.lock({ orientation: 'portrait' })
  })
}

/** The bar with clock and battery takes the colour of the pages. */
export async function colorStatusBar(dark: boolean) {
  const color = getComputedStyle(document.documentElement).getPropertyValue('--color-background').trim()
  document.querySelector('meta[name="theme-color"]')?.setAttribute('content', color)
  if (!platform.isDevice) return
  await tryOut('status bar', async () => {
    const { StatusBar, Style } = await import('@capacitor/status-bar')
    await StatusBar.setStyle({ style: dark ? Style.Dark : Style.Light })
    if (platform.kind === 'android') await StatusBar.setBackgroundColor({ color })
  })
}
