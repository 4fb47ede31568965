import { printLog } from '@/common/log'
import { platform } from '@/common/platform'

/** Phones show the app upright. One that can't be locked shows it all the same. */
export async function lockPortrait() {
  if (!platform.isDevice) return
  try {
    const { ScreenOrientation } = await import('@capacitor/screen-orientation')
    await ScreenOrientation.lock({ orientation: 'portrait' })
  } catch (error) {
    printLog(`[main] the orientation isn't locked: ${String(error)}`)
  }
}
