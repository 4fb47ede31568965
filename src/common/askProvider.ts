import { registerPlugin } from '@capacitor/core'
import { shop } from './config/shop'
import { printLog } from './log'

export type Provider = 'google' | 'facebook' | 'apple'

/** What the app uses of `@capgo/capacitor-social-login`. Only a shop with such sign-ins adds it to its phone projects. */
interface SocialLogin {
  initialize(ids: object): Promise<void>
  login(dialog: { provider: Provider; options: object }): Promise<{ result: Answer }>
  logout(of: { provider: Provider }): Promise<void>
}

interface Answer {
  accessToken: { token: string; declinedPermissions?: string[] } | null
  idToken: string | null
}

const socialLogin = registerPlugin<SocialLogin>('SocialLogin')

const options = {
  // It tells the e-mail address unasked, and its Android dialog won't open when asked for anything.
  google: {},
  facebook: { permissions: ['email', 'public_profile'] },
  apple: { scopes: ['email', 'name'] },
}

/**
 * Shows another service's own dialog to sign in. Answers the token that proves to the shop who the shopper is; nothing
 * when the shopper turns back, or keeps to themselves what the shop needs.
 */
export async function askProvider(provider: Provider): Promise<string | undefined> {
  await socialLogin.initialize({ [provider]: shop.signIn[provider] })
  try {
    const { result } = await socialLogin.login({ provider, options: options[provider] })
    // The next shopper on this phone is asked, too.
    await socialLogin.logout({ provider }).catch((error) => printLog(`[askProvider] ${String(error)}`))
    if (provider === 'apple') return result.idToken ?? undefined
    return result.accessToken?.declinedPermissions?.length ? undefined : result.accessToken?.token
  } catch (error) {
    // An iPhone has no word for it, only a number.
    if (/cancel|AuthorizationError error 1001/i.test(String(error))) return undefined
    throw error
  }
}
