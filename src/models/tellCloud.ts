import { openCloudAuth, type CloudUser } from '@/common/cloud'
import { advancedSettings } from '@/common/config'
import { printLog } from '@/common/log'

let told = Promise.resolve()

/**
 * Repeats in the cloud what the shop has accepted, such as a sign-in, one after the other. A failure is only logged.
 * The cloud's large library is loaded only where the shop uses it.
 */
export function tellCloud(tell: (cloud: typeof import('./cloudUser')) => Promise<void>): Promise<void> {
  if (!advancedSettings.EnableFirebase) return told
  told = told
    .then(async () => tell(await import('./cloudUser')))
    .catch((error: unknown) => printLog(`[cloud] ${String(error)}`))
  return told
}

/** The user who is signed in to the cloud, after the last change has been repeated there. */
export async function askCloudUser(): Promise<CloudUser | undefined> {
  await told
  return (await openCloudAuth()).user()
}
