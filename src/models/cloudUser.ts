import { deviceToken } from '@/common/cloud/deviceToken'
import { openCloudAuth, openCloudDocuments } from '@/common/cloud'
import { serverSettings } from '@/common/config'
import type { User } from '@/entities/User'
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
  const [documents, token] = await Promise.all([openCloudDocuments(), deviceToken()])
  // The cloud knows e-mail addresses in small letters only.
  await documents.merge(`users/${email.toLowerCase()}`, {
    isOnline: true,
    ...(token && { deviceToken: token }),
  })
}

export async function signOut(): Promise<void> {
  await (await openCloudAuth()).signOut()
}
