import {
  compareStructural,
  makeAutoObservable,
  observableRef,
  observe,
  reaction,
  runInAction,
  when,
} from 'mobx'
import { advancedSettings, loginSettings, shopSplash } from '@/common/config'
import { confirmedOrder } from '@/common/confirmedOrder'
import { printLog } from '@/common/log'
import { platform } from '@/common/platform'
import { preferences } from '@/common/storage'
import type { LayoutConfig } from '@/models/LayoutConfig'
import type { Models } from '@/models/Models'
import { MainTabControlDelegate, pageAt, rootNavigator, VendeloNavigate, type Routes } from '@/routes'
import { keptTab } from '../back/followHistory'
import { lazyScreen, nextScreens, prefetchScreens } from '../lazyScreen'
import { readOnBoarding } from '../onboarding/readOnBoarding'
import { firstScreen } from './firstScreen'
import { readSplash, type SplashProps } from './readSplash'
import { tellMissingCategories } from './tellMissingCategories'

export const OnBoardScreen = lazyScreen(() => import('../onboarding/OnBoardScreen'))

/** The splash that stands in the document itself. */
const documentSplash = { type: 'animated', data: shopSplash }

/** Loads what the first screen needs, and opens it. */
export class StartUp {
  /** What shows until the first screen opens. */
  state: 'splash' | 'failed' | 'onboarding' = 'splash'
  isLoading = false
  /** The shop's own splash, known since the last start. */
  splash: SplashProps | undefined = undefined
  #models: Models
  /** The page that the app was opened with: after a reload, or from a link. A phone app has one address for all pages. */
  #asked =
    pageAt(location) ??
    (platform.isDevice && confirmedOrder.read() ? { name: '/order-received' as const, args: {} } : undefined)

  constructor(models: Models) {
    this.#models = models
    MainTabControlDelegate.index = keptTab()
    makeAutoObservable(this, { splash: observableRef }, { autoBind: true })
    // The shop may say late, or in the middle of a visit, that it no longer knows the shopper. And a shop for signed-in
    // shoppers only closes with the sign-out, which may come from another window.
    reaction(
      () => {
        const isInside = rootNavigator.pages[0]?.name === '/dashboard'
        return !this.isLoading && (models.user.isExpired || (isInside && this.#mustSignIn()))
      },
      (isUnknown) => isUnknown && this.#askToSignInAgain(),
    )
  }

  async load(appConfig = this.#models.app.layout.loadAppConfig()) {
    this.isLoading = true
    const { app, user } = this.#models
    void this.#showSplash()
    // Whoever can't be known again isn't taken for a newcomer.
    const isSeen = preferences.read('seen').catch(() => true)
    const [seen, config] = await Promise.all([isSeen, appConfig, user.ready])
    const first = firstScreen({
      hasConfig: config !== undefined,
      isWeb: platform.kind === 'web',
      onBoardingPages: readOnBoarding(config ?? {}, app.lacksPlugin).pages.length,
      asksForPage: this.#asked !== undefined,
      showsOnce: advancedSettings.OnBoardOnlyShowFirstTime !== false,
      seen: seen === true,
      mustSignIn: this.#mustSignIn(),
    })
    if (first === 'onboarding') await OnBoardScreen.fetch().catch(() => undefined)
    // Whoever has come in by a link needs no introduction later.
    if ((first === 'tabs' || first === 'login') && !seen) void preferences.set('seen', true)
    printLog(`[AppInit] first screen: ${first}`)
    if (first === 'tabs') this.openTabs()
    else if (first === 'login') this.#openLogin()
    else runInAction(() => (this.state = first))
    runInAction(() => (this.isLoading = false))
    if (config) void this.#loadRest(config)
  }

  async leaveOnBoarding() {
    await preferences.set('seen', true)
    if (this.#mustSignIn()) this.#openLogin()
    else this.openTabs()
  }

  openTabs() {
    this.#open('/dashboard', {})
    const asked = this.#asked
    this.#asked = undefined
    if (!asked) return
    // Where the tab bar always shows, the page opens in a tab.
    when(
      () => MainTabControlDelegate.current !== undefined,
      () => void VendeloNavigate.pushNamed(asked.name, asked.args, { style: 'still' }),
    )
  }

  /** The layout document names the shop's splash, but arrives too late to show it. It is stored for the next start. */
  async #showSplash() {
    const splash = readSplash(await preferences.get('splash'))
    if (splash && !compareStructural(splash, documentSplash)) runInAction(() => (this.splash = splash))
  }

  /** The splash of the document is all there is to see. */
  get isCovered(): boolean {
    return this.isWaiting && !this.splash
  }

  /** The start page, which alone has no name, has nothing to show yet, and no screen has taken its place. */
  private get isWaiting(): boolean {
    return this.state === 'splash' && rootNavigator.pages[0]?.name === undefined
  }

  #open(...[name, args]: ['/dashboard', object] | ['/login', Routes['/login']]) {
    // After the splash the first screen has no animation: the splash fades out over it.
    rootNavigator.reset(name, args, { style: this.isWaiting ? 'still' : 'fade' })
  }

  #openLogin() {
    this.#open('/login', { onLoggedIn: this.openTabs })
  }

  #askToSignInAgain() {
    if (this.#mustSignIn()) this.#openLogin()
    else void rootNavigator.pushNamed('/login', {})
  }

  /** The shop is for signed-in shoppers only, and nobody is. Without its plugin nobody could be. */
  #mustSignIn() {
    const { app, user } = this.#models
    return loginSettings.IsRequiredLogin && !app.lacksPlugin && !user.loggedIn
  }

  /** What the screens after the first one need. Each model stores its own error. */
  async #loadRest(config: LayoutConfig) {
    await nextScreens()
    const { app, category } = this.#models
    observe(category.loaded, 'value', ({ newValue }) => tellMissingCategories(config, newValue), true)
    void app.loadCurrency()
    await preferences.set('splash', config.SplashScreen)
    setTimeout(() => void prefetchScreens(), 2000)
  }
}
