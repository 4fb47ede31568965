import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import { localStorageKeys } from '@/common/config'
import { ShopError } from '@/common/http/ShopError'
import { printLog } from '@/common/log'
import { store } from '@/common/storage'
import { isRecord } from '@/common/tools/read'
import { S } from '@/generated/S'
import { Services } from '@/services/Services'
import type { NewAccount } from './entities/requests'
import { User } from './entities/User'
import type { SocialProof, SocialSignIn } from './SocialSignIn'
import { latest } from './tools/latest'

/**
 * The signed-in shopper. Each way in answers the user, or rejects with an error for `errorText`. What has to follow
 * a sign-in or a sign-out hangs on `user` itself (see `followUser`), so that no way can forget it.
 */
export class UserModel {
  user: User | undefined = undefined
  /** A sign-in or a registration is running. */
  loading = false
  /** The shop no longer accepts the kept sign-in: the shopper has to sign in again. */
  isExpired = false
  /** The kept user has been read from the device, if there is one. */
  readonly ready: Promise<void>

  #social: SocialSignIn
  #start = latest()

  constructor(social: SocialSignIn = {}) {
    this.#social = social
    makeAutoObservable(this, { user: observableRef, ready: false }, { autoBind: true })
    this.ready = this.#restore()
  }

  get loggedIn(): boolean {
    return this.user !== undefined
  }

  login(account: { username: string; password: string }): Promise<User> {
    return this.#signIn(() => Services.login(account))
  }

  loginGoogle(): Promise<User> {
    return this.#signInWith(this.#social.google, Services.loginGoogle)
  }

  loginFB(): Promise<User> {
    return this.#signInWith(this.#social.facebook, Services.loginFacebook)
  }

  loginApple(): Promise<User> {
    return this.#signInWith(this.#social.apple, Services.loginApple)
  }

  /** `idToken` proves to the shop that the number was confirmed with a code. */
  loginFirebaseSMS({ phoneNumber, idToken }: { phoneNumber: string; idToken: string }): Promise<User> {
    return this.#signIn(() => Services.loginSMS({ token: phoneNumber, idToken }))
  }

  createUser(account: NewAccount): Promise<User> {
    return this.#signIn(() => Services.createUser(account))
  }

  submitForgotPassword(username: string): Promise<void> {
    return Services.submitForgotPassword({ data: { user_login: username } })
  }

  /** Lays the shop's reply to a profile update over the user. */
  updateUser(profile: unknown): void {
    if (this.user) void this.#keep(this.user.withProfile(profile))
  }

  /** When it settles, the device no longer knows the shopper; other services learn of it afterwards. */
  async logout(): Promise<void> {
    if (!this.user) return
    await this.#keep(undefined)
    this.#social
      .signOut?.()
      .catch((error: unknown) => printLog(`[UserModel] not signed out elsewhere: ${String(error)}`))
  }

  /** Finds out whether the shop still accepts the sign-in. */
  async refresh(): Promise<void> {
    if (this.user) await this.#refresh(this.user)
  }

  #signInWith(
    dialog: (() => Promise<SocialProof | undefined>) | undefined,
    check: (proof: SocialProof) => Promise<User>,
  ): Promise<User> {
    return this.#signIn(async () => {
      const proof = await dialog?.()
      if (!proof) throw new ShopError('refused', S.loginCanceled)
      return check(proof)
    })
  }

  async #signIn(ask: () => Promise<User>): Promise<User> {
    this.loading = true
    try {
      const user = await ask()
      await this.#keep(user)
      return user
    } finally {
      runInAction(() => (this.loading = false))
    }
  }

  async #restore(): Promise<void> {
    const isWanted = this.#start()
    const kept = await store('vendelo').get(localStorageKeys.userInfo)
    if (!isRecord(kept) || !isWanted()) return
    const user = User.fromLocalJson(kept)
    runInAction(() => (this.user = user))
    void this.#refresh(user)
  }

  /** Asks the shop who the kept user is by now. Without an answer the kept one stays. */
  async #refresh(kept: User): Promise<void> {
    const isWanted = this.#start()
    try {
      const user = await Services.getUserInfo(kept.cookie ?? '')
      if (!isWanted()) return
      runInAction(() => (this.isExpired = !user))
      await this.#keep(user && new User({ ...user, isSocial: kept.isSocial }))
    } catch (error) {
      printLog(`[UserModel] the kept user stays: ${String(error)}`)
    }
  }

  /** Whatever else is on its way about the user is void from now on. */
  async #keep(user: User | undefined): Promise<void> {
    this.#start()
    runInAction(() => {
      this.user = user
      if (user) this.isExpired = false
    })
    try {
      await store('vendelo').set(localStorageKeys.userInfo, user?.toJson())
    } catch (error) {
      printLog(`[UserModel] the user is not kept: ${String(error)}`)
    }
  }
}
