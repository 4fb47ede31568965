import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import type { Provider, ProviderProof } from '@/common/askProvider'
import { localStorageKeys } from '@/common/config'
import { refusedLogin } from '@/common/http/refusedLogin'
import { ShopError } from '@/common/http/ShopError'
import { printLog } from '@/common/log'
import { openStorage, preferences } from '@/common/storage'
import { HOUR } from '@/common/tools/milliseconds'
import { pause } from '@/common/tools/pause'
import { isRecord, number } from '@/common/tools/read'
import { S } from '@/messages/S'
import type { NewAccount, ProfileChanges } from '@/entities/requests'
import { User } from '@/entities/User'
import { Services } from '@/services/Services'
import { latest } from './tools/latest'
import { StoredItem } from './tools/StoredItem'

/** For so long, in milliseconds, the shop isn't asked about a sign-in again without a reason. */
const CHECK_INTERVAL = HOUR
/**
 * From the start to that question, in milliseconds. A push message opens the app on many phones at once: then the shop has
 * their home pages to answer first, and whoever only has a look costs it nothing else.
 */
const CHECK_DELAY = 10_000

/** What a shopper signs in with: a password, the word of another service, or a number confirmed with a code. */
export type Proof =
  | { username: string; password: string }
  | ProviderProof
  | { token: string; idToken: string }

/**
 * The signed-in shopper. Each way in answers the user, or rejects with an error for `errorText`. What has to follow
 * a sign-in or a sign-out hangs on `user` itself (see `followUser`), so that no way can forget it.
 */
export class UserModel {
  /** A sign-in or a registration is running on the page that shows. */
  loading = false
  /** The shop no longer accepts the kept sign-in: the shopper has to sign in again. */
  isExpired = false
  /** The stored user, if there is one, has been read from the device. */
  readonly ready: Promise<void>
  /** Called after a sign-in or a registration, not for a stored user. */
  onSignIn: (user: User, proof: Proof) => void = () => {}
  /** Called at a visit that follows an hour or more, once the shop has been asked whether the sign-in still holds. */
  onVisit: (user: User) => void = () => {}
  /** Called when the shop has taken a new password. */
  onNewPassword: (current: string, next: string) => void = () => {}
  /** Called when the data of the last shopper must be deleted from the device. */
  onLogout: () => void = () => {}
  /** Called when this window learns whose data is on the device, which another one may have changed long before. */
  onOwner: (owner: User | undefined) => void = () => {}

  /** Whose data is on the device. After the sign-in has expired it is still that user, without the cookie. */
  owner: User | undefined = undefined
  #kept: StoredItem
  #start = latest()
  #startSignIn = latest()
  #check: Promise<void> | undefined

  constructor() {
    makeAutoObservable(
      this,
      {
        owner: observableRef,
        ready: false,
        onSignIn: false,
        onVisit: false,
        onNewPassword: false,
        onLogout: false,
        onOwner: false,
      },
      { autoBind: true },
    )
    this.#kept = new StoredItem(openStorage('vendelo'), localStorageKeys.userInfo, (kept) =>
      this.#show(isRecord(kept) ? User.fromLocalJson(kept) : undefined),
    )
    this.ready = this.#kept.ready
    void this.ready.then(() => pause(CHECK_DELAY)).then(this.refreshOld)
    refusedLogin.tell = () => void this.refresh()
  }

  get user(): User | undefined {
    return this.owner?.cookie ? this.owner : undefined
  }

  get loggedIn(): boolean {
    return this.user !== undefined
  }

  /** A page to sign in on opens. What still runs belongs to one that was left, and nobody has to wait for it. */
  openSignIn(): void {
    this.loading = false
  }

  login(account: { username: string; password: string }): Promise<User> {
    return this.#signIn(account, Services.login)
  }

  loginGoogle(): Promise<User> {
    return this.#signIn(askOther('google'), Services.loginGoogle)
  }

  loginFB(): Promise<User> {
    return this.#signIn(askOther('facebook'), Services.loginFacebook)
  }

  loginApple(): Promise<User> {
    return this.#signIn(askOther('apple'), Services.loginApple)
  }

  /** `idToken` proves to the shop that the number was confirmed with a code. */
  loginFirebaseSMS({ phoneNumber, idToken }: { phoneNumber: string; idToken: string }): Promise<User> {
    return this.#signIn({ token: phoneNumber, idToken }, Services.loginSMS)
  }

  createUser(account: NewAccount): Promise<User> {
    return this.#signIn(account, Services.createUser)
  }

  submitForgotPassword(username: string): Promise<void> {
    return Services.submitForgotPassword({ data: { user_login: username } })
  }

  /** Has the shop change the profile. Whoever signed in without a password has none to change. */
  async updateUserInfo({ password, currentPassword, ...profile }: ProfileChanges): Promise<void> {
    const { user } = this
    if (!user) throw new ShopError('refused', S.loginToYourAccount)
    const changes = {
      user_id: user.id,
      display_name: profile.displayName,
      user_email: profile.email || undefined,
      user_nicename: profile.nicename,
      user_url: profile.url,
      ...(!user.isSocial && { user_pass: password || undefined, current_pass: currentPassword || undefined }),
    }
    const reply = await Services.updateUserInfo(changes, user.cookie ?? '')
    const hasNewPassword = !user.isSocial && password && currentPassword
    if (hasNewPassword) this.onNewPassword(currentPassword, password)
    // Many shops leave the address of the shopper's site out of their reply.
    if (this.user?.id === user.id) this.updateUser({ url: profile.url, ...reply })
    if (hasNewPassword) await this.#renewCookie(user, password)
  }

  /** Merges the shop's reply to a profile update into the user. */
  updateUser(profile: unknown): void {
    if (this.user) void this.#keep(this.user.withProfile(profile))
  }

  /** Resolves when the user is deleted from the device. */
  async logout(): Promise<void> {
    if (this.user) await this.#keep(undefined)
  }

  /** Loads the user again and checks the sign-in. If the shop doesn't answer, nothing changes. */
  refresh(): Promise<void> {
    this.#check ??= this.#askShop().finally(() => (this.#check = undefined))
    return this.#check
  }

  /** The same, unless the shop has been asked lately. */
  async refreshOld(): Promise<void> {
    const age = Date.now() - (number(await preferences.get('signInChecked')) ?? 0)
    if (age >= 0 && age < CHECK_INTERVAL) return
    await this.refresh()
    if (this.user) this.onVisit(this.user)
  }

  async #askShop(): Promise<void> {
    const { user } = this
    if (!user) return
    const isWanted = this.#start()
    try {
      const known = await Services.getUserInfo(user.cookie ?? '')
      noteCheck()
      if (!isWanted()) return
      const next = known ? { ...known, isSocial: user.isSocial } : { ...user, cookie: undefined }
      await this.#keep(new User(next))
    } catch (error) {
      printLog(`[UserModel] the kept user stays: ${String(error)}`)
    }
  }

  /** WordPress accepts no cookie any more that it gave for the old password. */
  async #renewCookie({ id, username, email }: User, password: string): Promise<void> {
    try {
      const { cookie } = await Services.login({ username: username || email, password })
      if (this.user?.id === id) await this.#keep(new User({ ...this.user, cookie }))
    } catch (error) {
      printLog(`[UserModel] not signed in with the new password: ${String(error)}`)
      await this.refresh()
    }
  }

  async #signIn<P extends Proof>(asked: P | Promise<P>, check: (proof: P) => Promise<User>): Promise<User> {
    const isWanted = this.#startSignIn()
    this.loading = true
    try {
      const proof = await asked
      const user = await check(proof)
      // Its page was left, and the shopper has begun anew, perhaps with another account.
      if (!isWanted()) throw new ShopError('broken')
      noteCheck()
      const kept = this.#keep(user)
      this.onSignIn(user, proof)
      await kept
      return user
    } finally {
      if (isWanted()) runInAction(() => (this.loading = false))
    }
  }

  #keep(user: User | undefined): Promise<void> {
    // Where the device hasn't told who was here, it may have been somebody else.
    const mayLeave = this.owner !== undefined || !this.#kept.isRead
    if (mayLeave && this.owner?.id !== user?.id) this.onLogout()
    this.#show(user)
    return this.#kept.change(() => user?.toJson())
  }

  /** Makes running requests about the user stale: their answers are ignored. */
  #show(owner: User | undefined): void {
    this.#start()
    this.#check = undefined
    this.onOwner(owner)
    // After a restart nobody is asked again.
    const isExpired = owner !== undefined && !owner.cookie && (this.loggedIn || this.isExpired)
    runInAction(() => Object.assign(this, { owner, isExpired }))
  }
}

/** Asks another service who the shopper is. Only the phone app can, and needs the code for it. */
async function askOther(provider: Provider): Promise<ProviderProof> {
  const { askProvider } = await import('@/common/askProvider')
  return askProvider(provider)
}

function noteCheck(): void {
  void preferences.set('signInChecked', Date.now())
}
