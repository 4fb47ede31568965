import { openCloudAuth, type CloudUser } from '@/common/cloud'
import { advancedSettings } from '@/common/config'
import { printLog } from '@/common/log'
import type { User } from '@/entities/User'

type Tell = (cloud: typeof import('./cloudUser')) => Promise<void>

/**
 * Tells one thing after the other. A failure is only logged. The cloud's large library is loaded only where the shop uses
 * it.
 */
class Turns {
  last = Promise.resolve()

  add(tell: Tell): Promise<void> {
    if (!advancedSettings.EnableFirebase) return this.last
    this.last = this.last
      .then(async () => tell(await import('./cloudUser')))
      .catch((error: unknown) => printLog(`[cloud] ${String(error)}`))
    return this.last
  }
}

const ofCloud = new Turns()
const ofPhone = new Turns()

/** Repeats in the cloud what the shop has accepted, such as a sign-in. */
export const tellCloud = (tell: Tell): Promise<void> => ofCloud.add(tell)

/** Tells the shop of the phone that gets its messages. A slow shop keeps nobody from the chat. */
export const tellOfPhone = (tell: Tell): Promise<void> => ofPhone.add(tell)

/** Tells the shop and the cloud that the shopper's messages go to this phone: another one may have taken its place since. */
export function tellPhone(user: User): void {
  void tellOfPhone((cloud) => cloud.tellShop(user))
  void tellCloud((cloud) => cloud.announcePhone(user))
}

/** The user who is signed in to the cloud, after the last change has been repeated there. */
export async function askCloudUser(): Promise<CloudUser | undefined> {
  await ofCloud.last
  return (await openCloudAuth()).user()
}
