import { advancedSettings, cloudSettings, oneSignalSettings } from '@/common/config'
import type { PushService } from './PushService'

export type * from './PushService'

/** The shop's cloud as a sender of messages. */
export async function openCloudMessaging(): Promise<PushService> {
  return cloudSettings.demoUrl
    ? (await import('../cloud/demo/messaging')).demoMessaging
    : (await import('./cloudMessaging')).cloudMessaging
}

/** Every service that the shop sends messages with: none at all, mostly. */
export async function openPushServices(): Promise<PushService[]> {
  const hasOneSignal = oneSignalSettings.enable && oneSignalSettings.appID !== ''
  return Promise.all([
    ...(advancedSettings.EnableFirebase ? [openCloudMessaging()] : []),
    ...(hasOneSignal ? [import('./oneSignal').then((module) => module.oneSignal)] : []),
  ])
}
