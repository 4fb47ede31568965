import { openCloudMessaging } from '.'
import { preferences } from '../storage'

const item = 'isPhoneTokenLeft'
let renewal: Promise<void> | undefined

/** Where push messages reach this phone; browsers get none. Those for whoever left it never come here. */
export async function phoneToken(): Promise<string | undefined> {
  await renewLeftToken()
  return (await openCloudMessaging()).token()
}

/** The shop and the cloud may go on sending to whoever signs out without a connection: no longer to this phone. */
export async function leavePhoneToken(): Promise<void> {
  await preferences.set(item, true)
  await renewLeftToken()
}

/** Does now what a lost connection has kept from being done. */
export function renewLeftToken(): Promise<void> {
  renewal ??= renew().finally(() => (renewal = undefined))
  return renewal
}

async function renew(): Promise<void> {
  if (!(await preferences.get(item))) return
  await (await openCloudMessaging()).renewToken()
  await preferences.remove(item)
}
