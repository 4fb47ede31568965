import { openCloudAuth, openCloudDocuments } from '@/common/cloud'
import { serverSettings } from '@/common/config'
import { printLog } from '@/common/log'
import { openCloudMessaging } from '@/common/push'
import type { User } from '@/entities/User'
import { Services } from '@/services/Services'
import type { Proof } from './UserModel'

/** Signs the shopper in to the cloud with what the shop has accepted. It may have taken a name for the address. */
export async function signIn(proof: Proof, { email }: User): Promise<void> {
  // A number has been confirmed by the cloud itself.
  if (!('password' in proof) && !('provider' in proof)) return
  const auth = await openCloudAuth()
  if ('password' in proof) return auth.signIn(email.toLowerCase(), proof.password)
  const { provider, accessToken, idToken, profile } = proof
  await auth.signInWith(provider, { access: accessToken?.token, id: idToken ?? undefined, profile })
}

/** Lets the members of a marketplace reach each other. */
export async function announce({ email }: User): Promise<void> {
  if (serverSettings.type !== 'dokan' && serverSettings.type !== 'wcfm') return
  // The cloud knows e-mail addresses in small letters only.
  await showInCloud(email.toLowerCase())
}

/** Where notices of chat messages reach the shopper, and whose chat is open, which needs none. */
export async function showInCloud(email: string, open: { chatWith?: string | null } = {}): Promise<void> {
  const [documents, token] = await Promise.all([openCloudDocuments(), phoneToken()])
  await documents.merge(`users/${email}`, { isOnline: true, ...(token && { deviceToken: token }), ...open })
}

export async function signOut(): Promise<void> {
  const auth = await openCloudAuth()
  const { email, isEmailVerified } = (await auth.user()) ?? {}
  // Whoever uses the phone next gets no notices of the last one's chats.
  if (email && isEmailVerified) {
    const forget = (await openCloudDocuments()).merge(`users/${email}`, { deviceToken: '', chatWith: null })
    await forget.catch((error: unknown) => printLog(`[cloud] the phone stays known: ${String(error)}`))
  }
  await auth.signOut()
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
