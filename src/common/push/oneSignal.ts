import { oneSignalSettings } from '@/common/config'
import { platform } from '@/common/platform'
import { record, text } from '@/common/tools/read'
import type { PushMessage, PushService } from './PushService'

/** What the app uses of `onesignal-cordova-plugin`. Only a shop with OneSignal adds it to its phone projects. */
interface OneSignal {
  initialize(appId: string): void
  Notifications: {
    getPermissionAsync(): Promise<boolean>
    requestPermission(fallbackToSettings: boolean): Promise<boolean>
    addEventListener(event: 'click', listener: (event: { notification: unknown }) => void): void
    addEventListener(
      event: 'foregroundWillDisplay',
      listener: (event: { getNotification(): unknown }) => void,
    ): void
  }
  User: { pushSubscription: { optIn(): void; optOut(): void } }
}

declare global {
  var plugins: { OneSignal?: OneSignal } | undefined
}

const findService = () => (platform.isDevice ? globalThis.plugins?.OneSignal : undefined)

export const oneSignal: PushService = {
  async start({ onArrived, onTapped }) {
    const service = findService()
    if (!service) return
    service.initialize(oneSignalSettings.appID)
    service.Notifications.addEventListener('click', ({ notification }) => onTapped(read(notification)))
    service.Notifications.addEventListener('foregroundWillDisplay', (event) =>
      onArrived(read(event.getNotification())),
    )
    await service.Notifications.requestPermission(false)
  },

  isAllowed: async () => findService()?.Notifications.getPermissionAsync(),

  async askAgain() {
    // A phone asks only once; after that the shopper has to go to its settings.
    await findService()?.Notifications.requestPermission(true)
  },

  async receive(isWanted) {
    const service = findService()
    if (!isWanted) service?.User.pushSubscription.optOut()
    // Without the permission this would ask for it once more.
    else if (await service?.Notifications.getPermissionAsync()) service?.User.pushSubscription.optIn()
  },

  token: async () => undefined,
}

function read(notification: unknown): PushMessage {
  const { notificationId, title, body, additionalData } = record(notification)
  return {
    id: text(notificationId),
    title: text(title) ?? '',
    body: text(body) ?? '',
    data: record(additionalData),
  }
}
