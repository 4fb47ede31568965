import { openCloudMessaging } from '.'
import { preferences } from '../storage'
import { wantsMessages } from './messageWish'

const item = 'isPhoneTokenLeft'
let renewal: Promise<void> | undefined

/**
 * The push token of this phone. Browsers have none, nor have phones whose shopper wants no messages. After a sign-out it is a
 * new one, so that the next shopper doesn't get the last one's messages.
 */
export async function phoneToken(): Promise<string | undefined> {
  if (!(await wantsMessages())) return undefined
  await renewLeftToken()
  return (await openCloudMessaging()).token()
}

/** The shop and the cloud may go on sending to whoever signs out without a connection: no longer to this phone. */
export async function leavePhoneToken(): Promise<void> {
  await preferences.set(item, true)
  await renewLeftToken()
}

/** Renews the token if that failed at the sign-out for lack of a connection. */
export function renewLeftToken(): Promise<void> {
  renewal ??= renew().finally(() => (renewal = undefined))
  return renewal
}

async function renew(): Promise<void> {
  if (!(await preferences.get(item))) return
  const cloud = await openCloudMessaging()
  await cloud.receive(false)
  if (await wantsMessages()) await cloud.receive(true)
  await preferences.remove(item)
}
