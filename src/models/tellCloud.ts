import { openCloudAuth, type CloudUser } from '@/common/cloud'
import { advancedSettings } from '@/common/config'
import { printLog } from '@/common/log'

let told = Promise.resolve()

/**
 * Has the cloud follow what the shop has accepted, one thing after the other. A failure there is none of the shopper's
 * concern. The cloud's large library is loaded only where the shop uses it.
 */
export function tellCloud(tell: (cloud: typeof import('./cloudUser')) => Promise<void>): void {
  if (!advancedSettings.EnableFirebase) return
  told = told
    .then(async () => tell(await import('./cloudUser')))
    .catch((error: unknown) => printLog(`[cloud] ${String(error)}`))
}

/** Who the cloud takes the shopper for, once it has followed the last sign-in. */
export async function askCloudUser(): Promise<CloudUser | undefined> {
  await told
  return (await openCloudAuth()).user()
}
