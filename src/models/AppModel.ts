import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import { lackedPlugin } from '@/common/companionPlugin'
import { advancedSettings, type Currency } from '@/common/config'
import { isMissingRoute, ShopError } from '@/common/http/ShopError'
import { keepStart, lastStart } from '@/common/lastStart'
import { printLog, printMistake } from '@/common/log'
import { preferences } from '@/common/storage'
import { getBillFormatted, getCurrencyFormatted, type CurrencyRates } from '@/common/tools/money'
import { flag, number, record, text } from '@/common/tools/read'
import { loadLocale } from '@/messages/locale'
import { Services } from '@/services/Services'
import { LayoutModel } from './LayoutModel'
import { latest } from './tools/latest'

/** What the shopper has chosen for the whole app: language, currency and theme. */
export class AppModel {
  langCode = advancedSettings.DefaultLanguage
  darkTheme = false
  /** The name of the currency that the shopper has chosen. */
  currency: string | undefined = undefined
  private chosenCode = advancedSettings.DefaultCurrency.currencyCode
  currencyRate: CurrencyRates = {}
  /** The shop has no companion plugin: nobody can sign in, and the orders are made on its website. */
  lacksPlugin = lackedPlugin()

  readonly layout = new LayoutModel(this)
  /** The shopper's choices have been read from the device. */
  readonly ready: Promise<void>

  #startLanguage = latest()

  constructor() {
    makeAutoObservable(this, { layout: false, currencyRate: observableRef, ready: false }, { autoBind: true })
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
   * Loads the exchange rates. After a failure the old ones stay. The answer also tells whether there is a plugin. Where
   * that is known and the shop has one currency, nobody needs it.
   */
  async loadCurrency(): Promise<void> {
    if (this.layout.known === 'home page' && advancedSettings.Currencies.length < 2) return
    try {
      const rates = await Services.getCurrencyRate()
      runInAction(() => Object.assign(this, { currencyRate: rates, lacksPlugin: false }))
      for (const currency of advancedSettings.Currencies)
        if (!this.currencies.includes(currency))
          printMistake(`[AppModel] nobody can choose ${currency.currencyCode}: get_currency_rates lacks it`)
      await preferences.set('currencyRate', rates)
    } catch (error) {
      printLog(`[AppModel] no currency rates: ${String(error)}`)
      // A refusal may pass. Where a security plugin closes WordPress's API to strangers, the build has noticed.
      if (!isMissingRoute(error)) return
      runInAction(() => (this.lacksPlugin = true))
      printMistake(
        '[AppModel] the shop has no companion plugin, so shoppers can’t sign in, and order on its website. docs/companion-plugin.md says what it has to answer.',
      )
    }
    keepStart({ lacksPlugin: this.lacksPlugin })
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
    await Promise.all([this.layout.loadAppConfig(), this.loadCurrency()])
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

  async #restore(): Promise<void> {
    const [language, darkTheme, currency, currencyCode, rates] = await Promise.all([
      preferences.read('language').catch(() => lastStart().lang),
      ...['darkTheme', 'currency', 'currencyCode', 'currencyRate'].map((key) => preferences.get(key)),
    ])
    const langCode = text(language) ?? this.langCode
    await loadLocale(langCode).catch((error) => printLog(`[AppModel] no texts: ${String(error)}`))
    runInAction(() => {
      this.langCode = langCode
      this.darkTheme = flag(darkTheme) ?? false
      this.currency = text(currency)
      this.chosenCode = text(currencyCode) ?? this.chosenCode
      this.currencyRate = readRates(rates)
    })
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
