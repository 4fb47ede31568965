import { registerPlugin } from '@capacitor/core'
import { platform } from '@/common/platform'
import { record, text } from '@/common/tools/read'
import type { PushMessage, PushService } from './PushService'

/** What the app uses of `@capacitor-firebase/messaging`. Only a shop with a cloud adds it to its phone projects. */
interface Messaging {
  getToken(): Promise<{ token: string }>
  deleteToken(): Promise<void>
  checkPermissions(): Promise<{ receive: string }>
  requestPermissions(): Promise<unknown>
  addListener(
    name: 'notificationReceived' | 'notificationActionPerformed',
    listener: (event: { notification: unknown }) => void,
  ): Promise<unknown>
}

const messaging = registerPlugin<Messaging>('FirebaseMessaging')

/** The cloud's own messages, on phones. Browsers get none. */
export const cloudMessaging: PushService = {
  async start({ onArrived, onTapped }) {
    if (!platform.isDevice) return
    await messaging.addListener('notificationActionPerformed', ({ notification }) =>
      onTapped(read(notification)),
    )
    await messaging.addListener('notificationReceived', ({ notification }) => onArrived(read(notification)))
    await messaging.requestPermissions()
  },

  isAllowed: async () =>
    platform.isDevice ? (await messaging.checkPermissions()).receive === 'granted' : undefined,

  async askAgain() {
    if (platform.isDevice) await messaging.requestPermissions()
  },

  async receive(isWanted) {
    if (!platform.isDevice) return
    // `getToken` creates the token that is lacking.
    await (isWanted ? messaging.getToken() : messaging.deleteToken())
  },

  token: async () => (platform.isDevice ? (await messaging.getToken()).token : undefined),
}

function read(notification: unknown): PushMessage {
  const { id, tag, title, body, data } = record(notification)
  return {
    id: text(tag) ?? text(record(data)['google.message_id']) ?? text(id),
    title: text(title) ?? '',
    body: text(body) ?? '',
    data: record(data),
  }
}
