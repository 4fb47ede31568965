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

/** Whether this phone shows the shop's messages, as far as it says. All services share the phone's one permission. */
export async function areMessagesAllowed(): Promise<boolean | undefined> {
  const answers = await Promise.all((await openPushServices()).map((service) => service.isAllowed()))
  return answers.find((answer) => answer !== undefined)
}

export async function askForMessages(): Promise<void> {
  for (const service of await openPushServices()) await service.askAgain()
}
