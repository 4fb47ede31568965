import { registerPlugin } from '@capacitor/core'
import { platform } from '../platform'

/** What the app uses of `@capacitor-firebase/messaging`. Only a shop with a cloud adds it to its phone projects. */
interface Messaging {
  getToken(): Promise<{ token: string }>
}

const messaging = registerPlugin<Messaging>('FirebaseMessaging')

/** The address of this phone for push messages; browsers have none. */
export async function deviceToken(): Promise<string | undefined> {
  return platform.isDevice ? (await messaging.getToken()).token : undefined
}
