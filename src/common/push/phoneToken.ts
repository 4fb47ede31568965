import { openCloudMessaging } from '.'
import { preferences } from '../storage'

const item = 'isPhoneTokenLeft'
let renewal: Promise<void> | undefined

/**
 * The push token of this phone; browsers have none. After a sign-out it is a new one, so that the next shopper
 * doesn't get the last one's messages.
 */
export async function phoneToken(): Promise<string | undefined> {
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
  await (await openCloudMessaging()).renewToken()
  await preferences.remove(item)
}
