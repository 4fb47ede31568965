import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import { advancedSettings, serverSettings, type Currency } from '@/common/config'
import { errorText, isMissingRoute, ShopError } from '@/common/http/ShopError'
import { keepStart, lacksHomeCache } from '@/common/lastStart'
import { printLog, printMistake } from '@/common/log'
import { platform } from '@/common/platform'
import { preferences } from '@/common/storage'
import { getBillFormatted, getCurrencyFormatted, type CurrencyRates } from '@/common/tools/money'
import { pause } from '@/common/tools/pause'
import { flag, number, record, text, texts } from '@/common/tools/read'
import { loadLocale } from '@/messages/locale'
import { Services } from '@/services/Services'
import { fetchLayoutConfig, lastLayoutConfig } from './fetchLayoutConfig'
import { type LayoutConfig, readLayoutConfig } from './LayoutConfig'
import { latest } from './tools/latest'

/** How long, in milliseconds, the home cache may take when the layout is there: it spares a request for each section. */
const HOME_CACHE_TIMEOUT = 300

/** The settings of the whole app: its layout configuration, language, currency and theme. */
export class AppModel {
  /** What the app shows; absent until it is loaded. */
  appConfig: LayoutConfig | undefined = undefined
  /** `appConfig` is that of the last visit: the shop hasn't answered yet, and prices may have changed. */
  showsLastVisit = false
  /** Why the last load of the layout configuration failed. */
  message: string | undefined = undefined

  langCode = advancedSettings.DefaultLanguage
  darkTheme = false
  /** The name of the currency that the shopper has chosen. */
  currency: string | undefined = undefined
  private chosenCode = advancedSettings.DefaultCurrency.currencyCode
  currencyRate: CurrencyRates = {}
  /** The shop has no companion plugin: nobody can sign in, and the orders are made on its website. */
  lacksPlugin = serverSettings.lacksPlugin

  /** The categories that the category tab shows, in their order. */
  categories: readonly string[] | undefined = undefined
  categoryLayout: string | undefined = undefined
  categoriesIcons: readonly string[] = []
  productListLayout: string | undefined = undefined
  /** Height of a product's picture by its width. */
  ratioProductImage = advancedSettings.RatioProductImage

  /** The shopper's choices have been read from the device. */
  readonly ready: Promise<void>

  /** The shop has told its home page with all products, as only a companion plugin does. */
  #hasHomeCache = false
  #startLoad = latest()
  /** `appConfig` as the layout document has it: without products. */
  #document: LayoutConfig | undefined
  #startLanguage = latest()

  constructor() {
    makeAutoObservable(
      this,
      {
        appConfig: observableRef,
        currencyRate: observableRef,
        categories: observableRef,
        categoriesIcons: observableRef,
        ready: false,
      },
      { autoBind: true },
    )
    this.ready = this.#restore()
  }

  /** The currency in which prices show: the chosen one once its rate is known, until then the shop's own. */
  get currencyCode(): string {
    return this.chosenCode in this.currencyRate
      ? this.chosenCode
      : advancedSettings.DefaultCurrency.currencyCode
  }

  /** What a shopper can choose from: the shop's own currency, and those whose rate is known. */
  get currencies(): readonly Currency[] {
    const { Currencies, DefaultCurrency } = advancedSettings
    return Currencies.filter(
      ({ currencyCode }) =>
        currencyCode === DefaultCurrency.currencyCode || currencyCode in this.currencyRate,
    )
  }

  /**
   * Loads the layout configuration in the current language. A failure stands in `message`. After the start, whoever
   * returns gets that of the last visit, and the new one shows when it has come.
   */
  async loadAppConfig(): Promise<LayoutConfig | undefined> {
    await this.ready
    const isWanted = this.#startLoad()
    const loading = this.#fetchAppConfig(isWanted)
    const lastVisit = this.appConfig ? undefined : this.#showLastVisit(isWanted)
    await Promise.race([loading, lastVisit])
    if (!this.showsLastVisit) await loading
    // Without a connection the failure comes first.
    if (!this.appConfig) await lastVisit
    return this.appConfig
  }

  /**
   * Loads the exchange rates. After a failure the old ones stay. The answer also tells whether there is a plugin. Where
   * that is known and the shop has one currency, nobody needs it.
   */
  async loadCurrency(): Promise<void> {
    if (this.#hasHomeCache && advancedSettings.Currencies.length < 2) return
    try {
      const rates = await Services.getCurrencyRate()
      runInAction(() => Object.assign(this, { currencyRate: rates, lacksPlugin: false }))
      for (const currency of advancedSettings.Currencies)
        if (!this.currencies.includes(currency))
          printMistake(`[AppModel] nobody can choose ${currency.currencyCode}: get_currency_rates lacks it`)
      await preferences.set('currencyRate', rates)
    } catch (error) {
      printLog(`[AppModel] no currency rates: ${String(error)}`)
      if (!isMissingRoute(error)) return
      runInAction(() => (this.lacksPlugin = true))
      printMistake(
        '[AppModel] the shop has no companion plugin, so shoppers can’t sign in, and order on its website. docs/companion-plugin.md says what it has to answer.',
      )
    }
    await preferences.set('lacksPlugin', this.lacksPlugin)
  }

  /**
   * Changes the texts as soon as they are loaded, and then what comes from the shop. When the texts fail to load, the
   * language stays until the next start.
   */
  async changeLanguage(code: string): Promise<void> {
    const isWanted = this.#startLanguage()
    await preferences.set('language', code)
    try {
      await loadLocale(code)
    } catch (cause) {
      if (isWanted()) throw new ShopError('offline', undefined, { cause })
    }
    if (!isWanted()) return
    runInAction(() => (this.langCode = code))
    await Promise.all([this.loadAppConfig(), this.loadCurrency()])
  }

  async changeCurrency({ currency, currencyCode }: Currency): Promise<void> {
    this.currency = currency
    this.chosenCode = currencyCode
    await preferences.set('currencyCode', currencyCode)
    await preferences.set('currency', currency)
  }

  /** An amount of the shop's money, as the shopper reads it. */
  priceText(amount: number): string {
    return getCurrencyFormatted(amount, this.currencyRate, { currency: this.currencyCode })
  }

  /** The same for what an order costs, to the cent. */
  chargeText(amount: number): string {
    return getCurrencyFormatted(amount, this.currencyRate, { currency: this.currencyCode, isExact: true })
  }

  /** The same in the shop's own currency, which is what it takes; nothing for who reads prices in that one anyway. */
  ownChargeText(amount: number): string | undefined {
    const text = getCurrencyFormatted(amount, undefined, {
      currency: advancedSettings.DefaultCurrency,
      isExact: true,
    })
    return text === this.chargeText(amount) ? undefined : text
  }

  /** The rows of a bill, which add up as they are written. What is taken off is below zero. */
  billTexts(amounts: readonly number[], { isExact = false } = {}): string[] {
    return getBillFormatted(amounts, this.currencyRate, { currency: this.currencyCode, isExact })
  }

  async updateTheme(dark: boolean): Promise<void> {
    this.darkTheme = dark
    await preferences.set('darkTheme', dark)
  }

  updateProductListLayout(layout: string): void {
    this.productListLayout = layout
  }

  async #restore(): Promise<void> {
    const [language, darkTheme, currency, currencyCode, rates, lacksPlugin] = await Promise.all(
      ['language', 'darkTheme', 'currency', 'currencyCode', 'currencyRate', 'lacksPlugin'].map((key) =>
        preferences.get(key),
      ),
    )
    const langCode = text(language) ?? this.langCode
    await loadLocale(langCode).catch((error) => printLog(`[AppModel] no texts: ${String(error)}`))
    runInAction(() => {
      this.langCode = langCode
      this.darkTheme = flag(darkTheme) ?? false
      this.currency = text(currency)
      this.chosenCode = text(currencyCode) ?? this.chosenCode
      this.currencyRate = readRates(rates)
      this.lacksPlugin = flag(lacksPlugin) ?? this.lacksPlugin
    })
  }

  async #fetchAppConfig(isWanted: () => boolean): Promise<void> {
    const lang = this.langCode
    keepStart({ lang })
    const cache = this.#fetchHomeCache(async () => {
      if (lacksHomeCache()) return undefined
      const answer = await Services.getHomeCache(lang)
      this.#hasHomeCache = answer !== undefined
      return answer
    })
    try {
      const config = await fetchLayoutConfig(lang)
      // Products that show already don't make way for empty places.
      const isRenewal = config === this.#document && !this.showsLastVisit
      const timeout = isRenewal || this.showsLastVisit ? 10_000 : HOME_CACHE_TIMEOUT
      const cached = await Promise.race([cache, pause(timeout)])
      const known = isRenewal ? this.appConfig : undefined
      if (isWanted()) runInAction(() => this.#install(config, cached ?? known ?? config))
    } catch (error) {
      printLog(`[AppModel] no layout configuration: ${String(error)}`)
      if (isWanted()) runInAction(() => (this.message = errorText(error)))
    }
  }

  async #showLastVisit(isWanted: () => boolean): Promise<void> {
    const lang = this.langCode
    const [config, cached] = await Promise.all([
      lastLayoutConfig(lang),
      this.#fetchHomeCache(() => Services.getLastHomeCache(lang)),
    ])
    if (!config || this.appConfig || !isWanted()) return
    runInAction(() => {
      this.#install(config, cached ?? config)
      this.showsLastVisit = true
    })
  }

  /** The same document with the products of its sections, when the shop keeps one ready. */
  async #fetchHomeCache(fetch: () => Promise<unknown>): Promise<LayoutConfig | undefined> {
    if (platform.kind === 'web' || !advancedSettings.isCaching || this.lacksPlugin) return undefined
    try {
      const cache = await fetch()
      return cache === undefined ? undefined : readLayoutConfig(cache)
    } catch (error) {
      printLog(`[AppModel] no home cache: ${String(error)}`)
      if (isMissingRoute(error)) keepStart({ lackedHomeCacheAt: Date.now() })
      return undefined
    }
  }

  /** The settings come from the document itself: the shop's cache may be older. */
  #install(config: LayoutConfig, cached: LayoutConfig): void {
    this.appConfig = cached
    this.#document = config
    this.showsLastVisit = false
    this.message = undefined
    this.productListLayout = config.Setting.ProductListLayout
    this.ratioProductImage = config.Setting.ratioProductImage ?? advancedSettings.RatioProductImage
    const tab = config.TabBar.find(({ layout }) => layout === 'category')?.entry
    this.categories = tab?.categories === undefined ? undefined : texts(tab.categories)
    this.categoryLayout = text(tab?.categoryLayout)
    this.categoriesIcons = texts(tab?.images)
  }
}

function readRates(kept: unknown): CurrencyRates {
  return Object.fromEntries(
    Object.entries(record(kept)).flatMap(([code, value]) => {
      const rate = number(value)
      return rate === undefined ? [] : [[code, rate]]
    }),
  )
}
