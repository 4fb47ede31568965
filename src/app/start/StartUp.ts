import { makeAutoObservable, runInAction } from 'mobx'
import { advancedSettings, Config, loginSettings } from '@/common/config'
import { printLog } from '@/common/log'
import { platform } from '@/common/platform'
import { preferences } from '@/common/storage'
import type { Models } from '@/models/Models'
import { pageAt, rootNavigator } from '@/routes'
import { onBoardingPages } from '../onboarding/onBoardingPages'
import { routeTable } from '../routeTable'
import { firstScreen } from './firstScreen'

/** Loads what the app needs before its first screen, and opens that. */
export class StartUp {
  state: 'loading' | 'failed' | 'onboarding' = 'loading'
  #models: Models
  /** The page that the app was opened with: after a reload, or from a link. */
  #asked = pageAt(location)

  constructor(models: Models) {
    this.#models = models
    makeAutoObservable(this, {}, { autoBind: true })
  }

  async load() {
    this.state = 'loading'
    const { app, user } = this.#models
    // The code of the home page comes together with its layout.
    const [seen, config] = await Promise.all([
      preferences.get('seen'),
      app.loadAppConfig(),
      user.ready,
      routeTable['/home'].fetch().catch(() => undefined),
    ])
    const next = firstScreen({
      hasConfig: config !== undefined,
      isWeb: platform.kind === 'web',
      onBoardingPages: onBoardingPages(config).length,
      showsOnce: advancedSettings.OnBoardOnlyShowFirstTime !== false,
      seen: seen === true,
      requiresLogin: loginSettings.IsRequiredLogin,
      isSignedIn: Boolean(user.user?.cookie),
    })
    printLog(`[AppInit] first screen: ${next}`)
    if (next === 'tabs') this.openTabs()
    else if (next === 'login') rootNavigator.reset('/login', { onLoggedIn: this.openTabs }, { style: 'fade' })
    else runInAction(() => (this.state = next))
    if (config) this.#loadCatalogue()
  }

  /** Leaves onboarding for good. */
  async finishOnBoarding() {
    await preferences.set('seen', true)
    if (loginSettings.IsRequiredLogin && !this.#models.user.loggedIn) {
      rootNavigator.reset('/login', { onLoggedIn: this.openTabs }, { style: 'fade' })
    } else this.openTabs()
  }

  openTabs() {
    rootNavigator.reset('/dashboard', {}, { style: 'fade' })
    const asked = this.#asked
    this.#asked = undefined
    if (asked) void rootNavigator.pushNamed(asked.name, asked.args, { style: 'fade' })
  }

  /** What many screens ask for soon. Each model keeps its own failure. */
  #loadCatalogue() {
    const { app, blog, category, filterAttribute, filterTag, listingLocation, tag } = this.#models
    void category.getCategories()
    void app.loadCurrency()
    if (Config.isListingType) void listingLocation.getLocations()
    void tag.getTags()
    void blog.getBlogs()
    void filterTag.getFilterTags()
    void filterAttribute.getFilterAttributes()
  }
}
