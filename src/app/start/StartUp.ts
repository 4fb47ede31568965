import { makeAutoObservable, runInAction, when } from 'mobx'
import { advancedSettings, loginSettings } from '@/common/config'
import { printLog } from '@/common/log'
import { platform } from '@/common/platform'
import { preferences } from '@/common/storage'
import type { Models } from '@/models/Models'
import { pageAt, rootNavigator } from '@/routes'
import { lazyScreen } from '../lazyScreen'
import { onBoardingPages } from '../onboarding/onBoardingPages'
import { HomeScreen } from '../routeTable'
import { firstScreen } from './firstScreen'

export const OnBoardScreen = lazyScreen(() => import('../onboarding/OnBoardScreen'))

/** Loads what the first screen needs, and opens it. */
export class StartUp {
  /** What shows until the first screen opens. */
  state: 'splash' | 'failed' | 'onboarding' = 'splash'
  isLoading = false
  #models: Models
  /** The page that the app was opened with: after a reload, or from a link. */
  #asked = pageAt(location)

  constructor(models: Models) {
    this.#models = models
    makeAutoObservable(this, {}, { autoBind: true })
  }

  async load() {
    this.isLoading = true
    const { app, user } = this.#models
    const [seen, config] = await Promise.all([
      preferences.get('seen'),
      app.loadAppConfig(),
      user.ready,
      // The code of the home page comes together with its layout.
      HomeScreen.fetch().catch(() => undefined),
    ])
    const first = firstScreen({
      hasConfig: config !== undefined,
      isWeb: platform.kind === 'web',
      onBoardingPages: onBoardingPages(config).length,
      showsOnce: advancedSettings.OnBoardOnlyShowFirstTime !== false,
      seen: seen === true,
      mustSignIn: this.#mustSignIn(),
    })
    if (first === 'onboarding') await OnBoardScreen.fetch().catch(() => undefined)
    printLog(`[AppInit] first screen: ${first}`)
    runInAction(() => (this.isLoading = false))
    if (first === 'tabs') this.openTabs()
    else if (first === 'login') this.#openLogin()
    else runInAction(() => (this.state = first))
    if (!config) return
    this.#loadCatalogue()
    void this.#askToSignInAgain()
  }

  async leaveOnBoarding() {
    await preferences.set('seen', true)
    if (this.#mustSignIn()) this.#openLogin()
    else this.openTabs()
  }

  openTabs() {
    rootNavigator.reset('/dashboard', {}, { style: 'fade' })
    const asked = this.#asked
    this.#asked = undefined
    if (asked) void rootNavigator.pushNamed(asked.name, asked.args, { style: 'fade' })
  }

  #openLogin() {
    rootNavigator.reset('/login', { onLoggedIn: this.openTabs }, { style: 'fade' })
  }

  /** The shop may say late that it no longer knows the shopper. */
  async #askToSignInAgain() {
    await when(() => this.#models.user.isExpired)
    if (this.#mustSignIn()) this.#openLogin()
    else void rootNavigator.pushNamed('/login', {})
  }

  /** The shop is for signed-in shoppers only, and nobody is. */
  #mustSignIn() {
    return loginSettings.IsRequiredLogin && !this.#models.user.user?.cookie
  }

  /** What many screens ask for soon. Each model keeps its own failure. */
  #loadCatalogue() {
    const { app, blog, category, filterAttribute, filterTag, tag } = this.#models
    void category.getCategories()
    void app.loadCurrency()
    void tag.getTags()
    void blog.getBlogs()
    void filterTag.getFilterTags()
    void filterAttribute.getFilterAttributes()
  }
}
