import { makeAutoObservable, observableRef, runInAction, when } from 'mobx'
import { asksForHomePage } from '@/common/companionPlugin'
import { advancedSettings } from '@/common/config'
import { errorText } from '@/common/http/ShopError'
import { keepStart } from '@/common/lastStart'
import { printLog } from '@/common/log'
import { text, texts } from '@/common/tools/read'
import { Services } from '@/services/Services'
import type { AppModel } from './AppModel'
import { fetchLayoutConfig, lastLayoutConfig } from './fetchLayoutConfig'
import { HomeProducts } from './HomeProducts'
import { isLayout, type LayoutConfig, readLayoutConfig } from './LayoutConfig'
import { nextLayout, type Known, type News } from './layoutStates'
import { latest } from './tools/latest'

/** What the app shows, as the shop's layout document says it. `layoutStates.ts` is the table of what shows when. */
export class LayoutModel {
  known: Known = 'nothing'
  /** What shows; absent until something is known. */
  appConfig: LayoutConfig | undefined = undefined
  /** The products on it. */
  products: HomeProducts
  /** Why the last load has failed. */
  message: string | undefined = undefined

  /** The settings come from the document itself: the home page that the shop keeps ready may be older. */
  private document: LayoutConfig | undefined = undefined
  private chosenListLayout: string | undefined = undefined

  #app: AppModel
  #startLoad = latest()

  constructor(app: AppModel) {
    this.#app = app
    this.products = new HomeProducts(app.langCode)
    makeAutoObservable<LayoutModel, 'document'>(
      this,
      { appConfig: observableRef, products: observableRef, document: observableRef },
      { autoBind: true },
    )
  }

  /** The categories that the category tab shows, in their order. */
  get categories(): readonly string[] | undefined {
    const categories = this.categoryTab?.categories
    return categories === undefined ? undefined : texts(categories)
  }

  get categoryLayout(): string | undefined {
    return text(this.categoryTab?.categoryLayout)
  }

  get categoriesIcons(): readonly string[] {
    return texts(this.categoryTab?.images)
  }

  /** How lists of products are laid out, until the shopper chooses otherwise. */
  get productListLayout(): string | undefined {
    return this.chosenListLayout ?? this.document?.Setting.ProductListLayout
  }

  /** Height of a product's picture by its width. */
  get ratioProductImage(): number {
    return this.document?.Setting.ratioProductImage ?? advancedSettings.RatioProductImage
  }

  updateProductListLayout(layout: string): void {
    this.chosenListLayout = layout
  }

  /** Asks the shop. Answers as soon as something shows in the language of the app, or nothing can. */
  async loadAppConfig(): Promise<LayoutConfig | undefined> {
    await this.#app.ready
    const isWanted = this.#startLoad()
    const lang = this.#app.langCode
    runInAction(() => {
      this.known = this.appConfig && this.products.lang === lang ? 'before' : 'nothing'
    })
    keepStart({ lang })
    const change = (how: () => void) => isWanted() && runInAction(how)
    const tell: Tell = (news, document, page = document) =>
      change(() => this.#take(news, lang, document, page))
    const lastVisit = this.#findLastVisit(lang, tell)
    const answer = this.#askShop(lang, tell).catch(async (error) => {
      printLog(`[LayoutModel] no layout configuration: ${String(error)}`)
      // A slow device would take the failure back.
      await lastVisit
      change(() => (this.message = errorText(error)))
    })
    await Promise.race([answer, when(() => this.known !== 'nothing')])
    return this.appConfig
  }

  /** For whoever comes to the home page hours after it was loaded. */
  async renewOld(): Promise<void> {
    if (this.products.isOld) await this.loadAppConfig()
  }

  private get categoryTab() {
    return this.document?.TabBar.find(({ layout }) => layout === 'category')?.entry
  }

  async #findLastVisit(lang: string, tell: Tell): Promise<void> {
    const [document, home] = await Promise.all([
      lastLayoutConfig(lang),
      this.#readHomePage(() => Services.getLastHomeCache(lang)),
    ])
    if (document) tell('last visit', document, home)
  }

  async #askShop(lang: string, tell: Tell): Promise<void> {
    const asking = this.#readHomePage(() => Services.getHomeCache(lang)).catch((error) => {
      printLog(`[LayoutModel] no home page: ${String(error)}`)
      return 'silence' as const
    })
    const document = await fetchLayoutConfig(lang).catch(async (error) => {
      const home = await asking
      // It is a layout, too.
      if (home && home !== 'silence') return home
      throw error
    })
    tell('layout', document)
    const home = await asking
    if (home === 'silence' && document === this.document) tell('no news', document, this.appConfig)
    else if (home === 'silence' || !home) tell('no home page', document)
    else tell('home page', document, home)
  }

  /** The layout with all products, if the shop keeps that ready. */
  async #readHomePage(ask: () => Promise<unknown>): Promise<LayoutConfig | undefined> {
    if (!asksForHomePage()) return undefined
    const page = await ask()
    return isLayout(page) ? readLayoutConfig(page) : undefined
  }

  #take(news: News, lang: string, document: LayoutConfig, page: LayoutConfig): void {
    const next = nextLayout(this.known, news)
    if (!next) return
    const { products: before } = this
    const bringsOld = news === 'no news'
    const isSame = page === this.appConfig && lang === before.lang
    // A page that says the same as before needn't be drawn again.
    if (!isSame || bringsOld || before.isOld) this.products = new HomeProducts(lang, { before, bringsOld })
    Object.assign(this, { known: next, appConfig: page, document, message: undefined })
  }
}

type Tell = (news: News, document: LayoutConfig, page?: LayoutConfig) => void
