import { openCloudAuth, openCloudDocuments } from '@/common/cloud'
import { serverSettings } from '@/common/config'
import { openCloudMessaging } from '@/common/push'
import type { User } from '@/entities/User'
import { Services } from '@/services/Services'
import type { Proof } from './UserModel'

/** Signs the shopper in to the cloud with what the shop has accepted. */
export async function signIn(proof: Proof): Promise<void> {
  // A number has been confirmed by the cloud itself.
  if (!('password' in proof) && !('provider' in proof)) return
  const auth = await openCloudAuth()
  if ('password' in proof) return auth.signIn(proof.username, proof.password)
  const { provider, accessToken, idToken, profile } = proof
  await auth.signInWith(provider, { access: accessToken?.token, id: idToken ?? undefined, profile })
}

/** Lets the members of a marketplace reach each other. */
export async function announce({ email }: User): Promise<void> {
  if (serverSettings.type !== 'dokan' && serverSettings.type !== 'wcfm') return
  const [documents, token] = await Promise.all([openCloudDocuments(), phoneToken()])
  // The cloud knows e-mail addresses in small letters only.
  await documents.merge(`users/${email.toLowerCase()}`, {
    isOnline: true,
    ...(token && { deviceToken: token }),
  })
}

export async function signOut(): Promise<void> {
  await (await openCloudAuth()).signOut()
}

/** Where push messages reach this phone; browsers get none. */
async function phoneToken(): Promise<string | undefined> {
  return (await openCloudMessaging()).token()
}

/** Tells the shop to which phone it can send the shopper's messages. */
export async function tellShop(cookie: string, shopper: 'comes' | 'leaves'): Promise<void> {
  const token = await phoneToken()
  if (token) await Services.updateUserInfo({ deviceToken: shopper === 'comes' ? token : '' }, cookie)
}
