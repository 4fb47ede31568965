import { joinAddress, withQuery } from '@/common/http/address'
import { isRefusal, ShopError } from '@/common/http/ShopError'
import { printLog } from '@/common/log'
import { isRecord, record, text, type JsonRecord } from '@/common/tools/read'
import { S } from '@/messages/S'
import type { NewAccount } from '@/entities/requests'
import { User } from '@/entities/User'
import { UserPoints } from '@/entities/UserPoints'
import type { WooCommerceAPI } from './WooCommerceAPI'

/** How long the login cookie stays valid, unless the shopper signs out: a year. */
const loginLifetimeSeconds = String(365 * 24 * 60 * 60)

/** The query parameter that lets the shop's plugin answer over plain http too; without it, it insists on https. */
const insecure = 'cool'

/** `vendorRole` is what a marketplace calls those who sell on it. */
export function accountServices(api: WooCommerceAPI, vendorRole?: string) {
  const route = (name: string) => `api/plumo_user/${name}`

  async function getUserInfo(cookie: string): Promise<User | undefined> {
    try {
      const reply = record(await api.askRoute(route('get_currentuserinfo'), { query: { insecure }, cookie }))
      if (!isRecord(reply.user)) throw new ShopError('broken')
      return User.fromAuthUser(reply.user, cookie)
    } catch (error) {
      if (error instanceof ShopError && error.message === 'Invalid cookie') return undefined
      throw error
    }
  }

  /** Signs in with the cookie of the reply. It is refused when the shop doesn't know whose cookie that is. */
  async function signInWith(reply: unknown, refusal: string): Promise<User> {
    const cookie = text(record(reply).cookie)
    const user = cookie?.trim() ? await getUserInfo(cookie) : undefined
    if (!user) throw new ShopError('refused', refusal)
    return user
  }

  /** Reads the reply to a sign-in by Google, Facebook, Apple or SMS, which already contains the user. */
  function readSignIn(reply: unknown): User {
    const user = User.fromWooJson(reply)
    if (!user.id || !user.cookie) throw new ShopError('broken')
    return user
  }

  function loginBy(provider: string) {
    return async ({ token }: { token: string }) => {
      const query = { second: loginLifetimeSeconds, access_token: token, insecure }
      return readSignIn(await api.askRoute(route(provider), { query }))
    }
  }

  return {
    getUserInfo,

    async login({ username, password }: { username: string; password: string }) {
      const reply = await api.askRoute(route('generate_auth_cookie/'), {
        method: 'POST',
        query: { insecure },
        body: { seconds: loginLifetimeSeconds, username, password },
        refusal: S.UserNameInCorrect,
      })
      return signInWith(reply, S.UserNameInCorrect)
    },

    loginFacebook: loginBy('fb_connect/'),
    loginGoogle: loginBy('google_login/'),

    async loginApple({ token }: { token: string }) {
      return readSignIn(await api.askRoute(route('apple_login'), { method: 'POST', body: { token } }))
    },

    /** `token` is the phone number. The shop signs in its owner, and checks by `idToken` that this is the owner. */
    async loginSMS({ token, idToken }: { token: string; idToken: string }) {
      // The plus stays as it is: the shop knows its accounts by the number that it reads then, without one.
      const phone = encodeURIComponent(token).replaceAll('%2B', '+')
      const query = { id_token: idToken, insecure }
      return readSignIn(await api.askRoute(`${route('firebase_sms_login')}?phone=${phone}`, { query }))
    },

    async createUser({ firstName, lastName, username, password, phoneNumber, isVendor = false }: NewAccount) {
      const refusal = S.accountNotCreated
      const name = `${firstName} ${lastName}`
      const reply = await api.askRoute(route('sign_up/'), {
        method: 'POST',
        query: { insecure },
        body: {
          user_email: username,
          user_login: username,
          username,
          first_name: firstName,
          last_name: lastName,
          user_pass: password,
          email: username,
          user_nicename: name,
          display_name: name,
          phone: phoneNumber,
          role: vendorRole && (isVendor ? vendorRole : 'subscriber'),
        },
        refusal,
      })
      return signInWith(reply, refusal)
    },

    async logout(cookie: string) {
      await api.askRoute(route('logout'), { method: 'POST', cookie })
    },

    /** The login itself must not stand in an address: servers and browsers keep those. */
    async getOwnPageUrl(page: string, cookie: string) {
      const code = text(await api.askRoute(route('website_login'), { method: 'POST', cookie }))
      if (!code) throw new ShopError('broken')
      return withQuery(joinAddress(api.url, page), { login: code })
    },

    async updateUserInfo(changes: JsonRecord, cookie: string): Promise<JsonRecord> {
      const reply = record(
        await api.askRoute(route('update_user_profile'), {
          method: 'POST',
          cookie,
          body: changes,
          refusal: S.accountNotSaved,
        }),
      )
      return isRecord(reply.data) ? reply.data : reply
    },

    async submitForgotPassword({ data }: { data: { user_login: string } }) {
      await api.askRoute(route('reset-password'), { method: 'POST', body: data })
    },

    async getUserPoints({ id, cookie }: User) {
      const query = { user_id: id, insecure }
      return UserPoints.fromJson(await api.askRoute(route('get_points/'), { query, cookie }))
    },

    async getCustomerInfo({ id, cookie }: User): Promise<JsonRecord | undefined> {
      try {
        return record(await api.getAsync(`customers/${encodeURIComponent(id)}`, {}, { cookie }))
      } catch (error) {
        if (!isRefusal(error)) throw error
        printLog(`[Customer] ${String(error)}`)
        return undefined
      }
    },
  }
}
