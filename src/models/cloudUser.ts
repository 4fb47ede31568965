import { deviceToken } from '@/common/cloud/deviceToken'
import { cloudAuth, cloudStore } from '@/common/cloud/firebase'
import { serverSettings } from '@/common/config'
import { filledText, record } from '@/common/tools/read'
import type { User } from '@/entities/User'
import type { Proof } from './UserModel'

/** Signs the shopper in to the cloud with what the shop has accepted. */
export async function signIn(proof: Proof): Promise<void> {
  if ('password' in proof) return cloudAuth.signIn(proof.username, proof.password)
  // A number has been confirmed by the cloud itself.
  if (!('provider' in proof)) return
  const { provider, accessToken, idToken, profile } = proof
  await cloudAuth.signInWith(provider, { access: accessToken?.token, id: idToken ?? undefined })
  if (provider === 'apple') await keepAppleName(record(profile))
}

/** Apple tells the name only once, when the shopper first signs in. */
async function keepAppleName({ user, email, givenName, familyName }: Record<string, unknown>): Promise<void> {
  const fullName = [givenName, familyName].filter(filledText).join(' ')
  const id = filledText(user)?.replaceAll('.', '')
  if (id && fullName) await cloudStore.setRecord(id, { email, fullName })
}

/** Lets the members of a marketplace reach each other. */
export async function announce({ email }: User): Promise<void> {
  if (serverSettings.type !== 'dokan' && serverSettings.type !== 'wcfm') return
  const token = await deviceToken()
  // The cloud knows e-mail addresses in small letters only.
  await cloudStore.merge(`users/${email.toLowerCase()}`, {
    isOnline: true,
    ...(token && { deviceToken: token }),
  })
}

export function signOut(): Promise<void> {
  return cloudAuth.signOut()
}
