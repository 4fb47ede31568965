import { registerPlugin } from '@capacitor/core'
import { advancedSettings } from './config'
import { printLog } from './log'

/** What the app uses of `@capacitor-firebase/analytics`. Only a shop that wants to count adds it to its phone projects. */
interface Analytics {
  setCurrentScreen(screen: { screenName: string }): Promise<void>
}

const analytics = registerPlugin<Analytics>('FirebaseAnalytics')
let isThere = true

/** Counts a page that has come to show, in the phone app of a shop with a Firebase project. */
export function countScreen(screenName: string): void {
  if (!isThere || !advancedSettings.EnableFirebase) return
  analytics.setCurrentScreen({ screenName }).catch((error: unknown) => {
    isThere = false
    printLog(`[analytics] ${String(error)}`)
  })
}
