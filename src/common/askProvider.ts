import { registerPlugin } from '@capacitor/core'
import { S } from '@/messages/S'
import { shop } from './config/shop'
import { ShopError } from './http/ShopError'
import { printLog } from './log'
import { decodeBase64 } from './tools/text'

export type Provider = 'google' | 'facebook' | 'apple'

/** What the app uses of `@capgo/capacitor-social-login`. Only a shop with such sign-ins adds it to its phone projects. */
interface SocialLogin {
  initialize(ids: object): Promise<void>
  login(dialog: { provider: Provider; options: object }): Promise<{ result: Answer }>
  logout(of: { provider: Provider }): Promise<void>
}

interface Answer {
  /** Apple gives a code in its place. */
  accessToken: { token: string; declinedPermissions?: string[] } | null
  idToken: string | null
  profile: { email?: string | null }
}

/** What another service says of the shopper. */
export interface ProviderProof extends Answer {
  provider: Provider
  /** Proves to the shop who the shopper is. */
  token: string
}

const socialLogin = registerPlugin<SocialLogin>('SocialLogin')

const options = {
  // It tells the e-mail address unasked, and its Android dialog won't open when asked for anything.
  google: {},
  facebook: { permissions: ['email', 'public_profile'] },
  apple: { scopes: ['email', 'name'] },
}

/**
 * Shows the sign-in dialog of Google, Facebook or Apple. Rejects when the shopper cancels it, or doesn't share the
 * e-mail address that the shop needs.
 */
export async function askProvider(provider: Provider): Promise<ProviderProof> {
  const canceled = new ShopError('refused', S.loginCanceled)
  await socialLogin.initialize({ [provider]: shop.signIn[provider] })
  const { result } = await socialLogin
    .login({ provider, options: options[provider] })
    .catch((error: unknown) => {
      // An iPhone reports a cancelled dialog only by an error number.
      throw /cancel|AuthorizationError error 1001/i.test(String(error)) ? canceled : error
    })
  // The next shopper on this phone is asked, too.
  await socialLogin.logout({ provider }).catch((error) => printLog(`[askProvider] ${String(error)}`))
  const token = provider === 'apple' ? result.idToken : result.accessToken?.token
  if (!token || result.accessToken?.declinedPermissions?.length) throw canceled
  if (provider === 'apple' && !result.profile.email && !namesEmail(token))
    throw new ShopError('refused', S.appleHidesEmail)
  return { ...result, provider, token }
}

/** Apple's token has the address also where the profile lacks it. */
function namesEmail(token: string): boolean {
  const [, payload = ''] = token.replaceAll('-', '+').replaceAll('_', '/').split('.')
  return /"email":\s*"/.test(decodeBase64(payload))
}
