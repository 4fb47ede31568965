import { openCloudAuth, openCloudDocuments, type CloudAuth } from '@/common/cloud'
import { serverSettings } from '@/common/config'
import { isRefusal } from '@/common/http/ShopError'
import { printLog } from '@/common/log'
import { leavePhoneToken, phoneToken } from '@/common/push/phoneToken'
import { pause } from '@/common/tools/pause'
import type { User } from '@/entities/User'
import { Services } from '@/services/Services'
import type { Proof } from './UserModel'

const RETRY_DELAY = 1000

/**
 * Signs the shopper in to the cloud with the proof that the shop has accepted. `email` is the address of the
 * account: the shopper may have typed a user name.
 */
export async function signIn(proof: Proof, user: User): Promise<void> {
  // A number has been confirmed by the cloud itself.
  if (!('password' in proof) && !('provider' in proof)) return
  const auth = await openCloudAuth()
  const ask = () => {
    if ('password' in proof) return auth.signIn(user.email.toLowerCase(), proof.password)
    const { provider, accessToken, idToken, profile } = proof
    return auth.signInWith(provider, { access: accessToken?.token, id: idToken ?? undefined, profile })
  }
  try {
    await ask().catch(async (error: unknown) => {
      if (isRefusal(error)) throw error
      // One lost answer would close the chats until the next sign-in.
      await pause(RETRY_DELAY)
      await ask()
    })
  } catch (error) {
    // Somebody else may still be signed in there, whose chats would open for this shopper.
    const known = await auth.user().catch(() => undefined)
    if (known?.address !== user.email.toLowerCase()) await auth.signOut()
    throw error
  }
}

export async function changePassword(current: string, next: string): Promise<void> {
  await (await openCloudAuth()).changePassword(current, next)
}

/** Whoever has another address in the shop by now chats under that one, once they have signed in again. */
export async function followAddress({ email }: User): Promise<void> {
  const known = await (await openCloudAuth()).user()
  if (known?.email && known.email !== email.toLowerCase()) await signOut()
}

/** Lets the members of a marketplace reach each other, once they have confirmed their addresses. */
export async function announce({ email }: User): Promise<void> {
  if (serverSettings.type !== 'dokan' && serverSettings.type !== 'wcfm') return
  const known = await (await openCloudAuth()).user()
  // The cloud knows addresses in small letters only, and whoever came with a phone number has none there.
  const isSame = known?.email === undefined || known.email === email.toLowerCase()
  if (known?.address && isSame) await showInCloud(known.address)
}

/** The same where there is a phone to tell of. */
export async function announcePhone(user: User): Promise<void> {
  if (await phoneToken()) await announce(user)
}

/** Tells the cloud the phone for notices of chat messages, and whose chat is open: that one needs no notices. */
export async function showInCloud(email: string, open: { chatWith?: string | null } = {}): Promise<void> {
  const [documents, token] = await Promise.all([openCloudDocuments(), phoneToken()])
  await documents.merge(`users/${email}`, { isOnline: true, ...(token && { deviceToken: token }), ...open })
}

export async function signOut(): Promise<void> {
  const auth = await openCloudAuth()
  // Also without a connection, nobody stays signed in.
  await forgetPhone(auth).catch((error: unknown) =>
    printLog(`[cloud] the phone stays known: ${String(error)}`),
  )
  await auth.signOut()
}

/** The cloud sends no more notices of chats here. */
async function forgetPhone(auth: CloudAuth): Promise<void> {
  const { address } = (await auth.user()) ?? {}
  if (!address) return
  await (await openCloudDocuments()).merge(`users/${address}`, { deviceToken: '', chatWith: null })
}

/** The shop sends the shopper's messages to the phone that has told it last. */
export async function tellShop({ cookie = '' }: User): Promise<void> {
  const token = await phoneToken()
  if (token) await Services.updateUserInfo({ deviceToken: token }, cookie)
}

/** Whoever uses this phone next gets no messages for the last one. */
export const leavePhone = leavePhoneToken

/** The shop sends this shopper no more messages here. */
export async function leaveShop(cookie: string): Promise<void> {
  if (await phoneToken()) await Services.updateUserInfo({ deviceToken: '' }, cookie)
}
